/**
 * Builds a flat list of countries from names grouped by initial. Ids follow the written order, so
 * inserting a name shifts those behind it.
 */
interface Country {
  id: number
  name: string
  letter: string
}

const CHINA_ID = 3337

/** China stands first; the others count on from its id. */
const NAMES_BY_LETTER = {
  Z: '中国 智利',
  A: '阿根廷 埃及 爱尔兰 奥地利 澳大利亚',
  B: '巴基斯坦 巴西 比利时 波兰',
  D: '丹麦 德国',
  E: '俄罗斯',
  F: '法国 菲律宾 芬兰',
  G: '哥伦比亚',
  H: '韩国 荷兰',
  J: '加拿大 柬埔寨',
  K: '肯尼亚',
  L: '老挝',
  M: '马来西亚 美国 墨西哥',
  N: '南非 挪威',
  P: '葡萄牙',
  R: '日本 瑞士',
  T: '泰国 土耳其',
  W: '文莱',
  X: '西班牙 新加坡 新西兰',
  Y: '意大利 印度 英国 越南',
}

/**
 * 中国 gets 3337, 智利 3338 and 阿根廷 3339.
 */
export const countries: Country[] = Object.entries(NAMES_BY_LETTER)
  .flatMap(([letter, names]) => names.split(' ').map((name) => ({ name, letter })))
  .map((country, index) => ({ id: CHINA_ID + index, ...country }))
