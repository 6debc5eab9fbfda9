export const PLATE_LENGTH = 8
export const DELETE = '删除'

const TO_LETTERS = 'ABC'
const TO_PROVINCES = '中'

export const KEYS = {
  provinces: [
    [...'京津沪渝冀晋辽吉黑苏'],
    [...'浙皖闽赣鲁豫鄂湘粤琼'],
    [...'川贵云陕甘青蒙桂宁新'],
    [TO_LETTERS, ...'藏使领警学港澳', DELETE],
  ],
  letters: [[...'1234567890'], [...'QWERTYUIOP'], [...'ASDFGHJKLZ'], [TO_PROVINCES, ...'XCVBNM', DELETE]],
}

export const isCharacter = (key: string) => ![TO_LETTERS, TO_PROVINCES, DELETE].includes(key)

export interface Typing {
  plate: string
  layer: keyof typeof KEYS
}

/** A plate begins with its province and goes on in letters and digits, so the keyboard turns by itself. */
export function press({ plate, layer }: Typing, key: string): Typing {
  if (key === TO_LETTERS) return { plate, layer: 'letters' }
  if (key === TO_PROVINCES) return { plate, layer: 'provinces' }
  if (key === DELETE) return { plate: plate.slice(0, -1), layer: plate.length === 1 ? 'provinces' : layer }
  return { plate: (plate + key).slice(0, PLATE_LENGTH), layer: plate ? layer : 'letters' }
}
