import { avatar } from './avatar'
import { diceFor } from './dice'
import { dish } from './dish'
import { drawIcon, type IconName } from './icons'
import { cardBack, cardFront } from './idCard'
import { bamboo, lake, mountain, waterfall } from './landscapes'
import { lightFor } from './light'
import { room } from './room'
import { city, coach, hotel, town } from './streets'
import { svg } from './svg'
import { goods, produce } from './wares'

const PAINTERS = {
  mountain,
  lake,
  bamboo,
  waterfall,
  town,
  city,
  hotel,
  room,
  dish,
  produce,
  goods,
  coach,
  avatar,
  cardFront,
  cardBack,
}

export type PictureKind = keyof typeof PAINTERS
export type { IconName }

/**
 * The address of a picture; every seed gives another. A seed may begin with its subject, as 'tea-3' does:
 * lychee, longan or tea for produce; jar or umbrella for goods; tofu, noodles, hotpot, fish, dumplings or chicken for a dish.
 */
export const picture = (kind: PictureKind, seed: number | string) =>
  `/sandbox/pictures/${kind}/${encodeURIComponent(seed)}.webp`

export const icon = (name: IconName) => `/sandbox/pictures/icon/${name}.webp`

/** Draws what stands behind '/sandbox/pictures/' in one of the addresses above. */
export function drawPicture(path: string): string | undefined {
  const [, kind = '', seed = ''] = /^(\w+)\/([^/]+)\.webp$/.exec(path) ?? []
  if (kind === 'icon') return drawIcon(seed)
  if (!Object.hasOwn(PAINTERS, kind)) return undefined
  const dice = diceFor(seed)
  const body = PAINTERS[kind as PictureKind](dice, lightFor(dice)).join('')
  return kind === 'avatar' ? svg(200, 200, body) : svg(600, 400, body)
}
