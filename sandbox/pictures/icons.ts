/*
 * Draws the app's icons: a white lucide glyph on a rounded tile with a colour gradient and a faint
 * sheen. `ICONS` pairs each name with its glyph and its two colours, and `drawIcon` puts them
 * together as an SVG of 96 by 96.
 */
import {
  BedDouble,
  BookOpenText,
  Building2,
  BusFront,
  CarFront,
  CircleParking,
  Flag,
  Headphones,
  Hotel,
  House,
  LayoutGrid,
  MessageSquareWarning,
  MountainSnow,
  Newspaper,
  Rotate3d,
  ShoppingBag,
  Siren,
  Soup,
  Ticket,
  Tickets,
  UtensilsCrossed,
  Wallet,
  Wrench,
  type IconNode,
} from 'lucide'
import { graded, rect, shape, svg } from './svg'

const GREEN = ['#4fdc9a', '#12ab6e'] as const
const TEAL = ['#48dbd0', '#10a8b0'] as const
const BLUE = ['#62b8ff', '#2b7ff0'] as const
const VIOLET = ['#ab94ff', '#7659ee'] as const
const PINK = ['#ff8fb0', '#f44d80'] as const
const RED = ['#ff8272', '#ee3b3b'] as const
const ORANGE = ['#ffac57', '#ff7324'] as const
const GOLD = ['#ffd04f', '#f9a011'] as const

/**
 * `satisfies` checks the entries but keeps the exact keys, from which `IconName` is made.
 */
const ICONS = {
  // The businesses of the home grid
  scenic: [MountainSnow, GREEN],
  hotel: [Hotel, BLUE],
  food: [UtensilsCrossed, ORANGE],
  homestay: [House, PINK],
  tour: [Flag, VIOLET],
  transport: [BusFront, TEAL],
  mall: [ShoppingBag, GOLD],
  property: [Building2, GREEN],
  parking: [CircleParking, BLUE],
  sos: [Siren, RED],
  more: [LayoutGrid, VIOLET],
  // What a listing offers
  dining: [Soup, ORANGE],
  ticket: [Ticket, ORANGE],
  room: [BedDouble, BLUE],
  fare: [Tickets, TEAL],
  panorama: [Rotate3d, VIOLET],
  news: [Newspaper, BLUE],
  strategy: [BookOpenText, GREEN],
  audioGuide: [Headphones, TEAL],
  complaint: [MessageSquareWarning, GOLD],
  carBinding: [CarFront, BLUE],
  payFee: [Wallet, ORANGE],
  repair: [Wrench, TEAL],
} satisfies Record<string, [IconNode, readonly [string, string]]>

export type IconName = keyof typeof ICONS

/**
 * Turns a lucide node, a pair of tag and attributes, into a self-closing SVG element.
 */
const element = ([tag, attributes]: IconNode[number]) =>
  `<${tag} ${Object.entries(attributes)
    .map(([name, value]) => `${name}="${value}"`)
    .join(' ')}/>`

export function drawIcon(name: string): string | undefined {
  // The name comes out of a picture's address and can be anything. `hasOwn` also turns away
  // inherited names such as 'toString', and it is what justifies the cast below.
  if (!Object.hasOwn(ICONS, name)) return undefined
  const [glyph, [top, bottom]] = ICONS[name as IconName]
  const tile = graded(top, bottom, (fill) => rect(0, 0, 96, 96, fill, 32))
  const sheen = shape('M0 32A32 32 0 0 1 32 0h32q12 0 20 7Q56 50 0 56z', '#ffffff1a')
  // Set once on the group, from which the glyph's elements inherit it.
  const pen = 'fill="none" stroke="#fff" stroke-width="2" stroke-linecap="round" stroke-linejoin="round"'
  // Lucide draws on a grid of 24. Scaled by 2.25 that makes 54, and 21 on either side centres it
  // in 96. The strokes grow along, to 4.5.
  return svg(
    96,
    96,
    `${tile}${sheen}<g transform="translate(21 21) scale(2.25)" ${pen}>${glyph.map(element).join('')}</g>`,
  )
}
