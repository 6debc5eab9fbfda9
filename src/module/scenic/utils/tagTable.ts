/*
 * Maps the id of each feature tag to the icon it shows and to what a tap on it does. A tap hands
 * the current listing to `open`, which pushes a page with the listing's id, opens a web page or
 * the SOS, or just tells by a toast that the feature is still to come. Keys may be undefined, so a
 * tag without an id can be looked up as it is and simply finds nothing.
 */
import * as screens from '@/common/navigation/screens'
import { push } from '@/common/navigation/stack'
import { openWebPage } from '@/common/page'
import { openSos } from '@/common/page/openSos'
import { hasUser } from '@/common/page/session'
import { toast } from '@/common/utils/toast'
import {
  BedDouble,
  BookOpenText,
  CarFront,
  CarTaxiFront,
  Flag,
  Headphones,
  House,
  MessageSquareWarning,
  Newspaper,
  Rotate3d,
  ShoppingBag,
  Siren,
  Soup,
  Ticket,
  Tickets,
  TrainFront,
  UtensilsCrossed,
  Wallet,
  Wrench,
  type IconNode,
} from 'lucide'

/**
 * What a tap may need of the spot or hotel: most pages take only `id`, while `VRUrl` serves tag 23
 * alone.
 */
export interface Listing {
  id: string
  name?: string
  VRUrl?: string
}

interface Tag {
  /** Stands in for the service's own picture. */
  icon: IconNode
  /**
   * The result is `unknown` because the entries differ: tag 27 gives a falsy value instead of a
   * page when there is no user.
   */
  open?: (listing: Listing) => unknown
  /** It heads what can be booked. */
  tinted?: true
}

/**
 * `as const` keeps the literal types, so each name stands for exactly one id.
 */
export const [TICKETS, ROOMS, SOS] = ['15', '16', '28'] as const

const notYet = () => toast('正在开发中，敬请期待...')

/** Every feature tag that the app knows, by its `Id`. */
export const tagTable = new Map<string | undefined, Tag>([
  ['14', { icon: Soup, open: notYet }],
  [TICKETS, { icon: Ticket, open: notYet, tinted: true }],
  [ROOMS, { icon: BedDouble, open: notYet, tinted: true }],
  ['17', { icon: Ticket, open: notYet, tinted: true }],
  ['18', { icon: Tickets, open: notYet }],
  ['23', { icon: Rotate3d, open: ({ VRUrl, name }) => openWebPage(VRUrl, name) }],
  ['24', { icon: Newspaper, open: ({ id }) => push(screens.InformationMessagePage, { id }) }],
  ['25', { icon: BookOpenText, open: ({ id, name }) => push(screens.TravelStrategyPage, { id, name }) }],
  ['26', { icon: Headphones, open: ({ id }) => push(screens.AudioGuidePage, { id }) }],
  ['27', { icon: MessageSquareWarning, open: ({ id }) => hasUser() && push(screens.ComplaintsPage, { id }) }],
  [SOS, { icon: Siren, open: openSos }],
  ['29', { icon: ShoppingBag, open: notYet }],
  ['30', { icon: CarFront, open: notYet }],
  ['31', { icon: Wallet, open: notYet }],
  ['32', { icon: Wrench, open: notYet }],
  ['33', { icon: MessageSquareWarning, open: notYet }],
  ['34', { icon: House, open: ({ id }) => push(screens.NearbyHotelListPage, { id }) }],
  ['35', { icon: UtensilsCrossed, open: ({ id }) => push(screens.FoodListPage, { id }) }],
  ['36', { icon: CarTaxiFront, open: notYet }],
  ['37', { icon: TrainFront, open: notYet }],
  ['38', { icon: Flag, open: notYet }],
])
