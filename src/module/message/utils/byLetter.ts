const collator = new Intl.Collator('zh-Hans-CN-u-co-pinyin')

const LETTERS = 'ABCDEFGHJKLMNOPQRSTWXYZ'
/** For each of the letters, the character that sorts first under it. */
const FIRSTS = [...'阿八嚓哒妸发旮哈讥咔垃妈拏噢妑七呥扨它穵夕丫帀']
/** As surnames these are spoken differently. */
const SURNAMES: Record<string, string> = { 曾: 'Z', 单: 'S', 仇: 'Q', 区: 'O', 解: 'X', 查: 'Z', 翟: 'Z' }

function firstLetter(name: string) {
  const [first = ''] = name.trim().normalize('NFKD')
  if (/[a-z]/i.test(first)) return first.toUpperCase()
  if (!/\p{sc=Han}/u.test(first)) return '#'
  const passed = FIRSTS.filter((start) => collator.compare(start, first) <= 0).length
  return SURNAMES[first] ?? LETTERS[Math.max(0, passed - 1)]!
}

/** Names in groups from A to Z, and the others last under "#". */
export function byLetter<T extends { name: string }>(named: T[]) {
  const groups = new Map([...'ABCDEFGHIJKLMNOPQRSTUVWXYZ#'].map((letter) => [letter, [] as T[]]))
  for (const item of [...named].sort((a, b) => collator.compare(a.name, b.name)))
    groups.get(firstLetter(item.name))!.push(item)
  return [...groups].map(([letter, items]) => ({ letter, items })).filter(({ items }) => items.length)
}
