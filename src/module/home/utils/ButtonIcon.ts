/*
 * Turns a city's configured businesses into the tiles of the home grid and of the page that shows
 * them in full. `BUSINESSES` holds the label, icon, colour and opening action by `libId`;
 * `getModel` sorts the entries, drops those it has no `Kind` for and builds a tile from the rest.
 * The grid has room for ten, and when there are more the tenth place leads to the full list.
 */
import type { ModelItem } from '@/common/model/ModelItem'
import * as screens from '@/common/navigation/screens'
import { push } from '@/common/navigation/stack'
import { openSos } from '@/common/page/openSos'
import { toNumber } from '@/common/utils/numbers'
import { Building2, BusFront, CircleParking, Flag, Hotel, House, LayoutGrid, MountainSnow } from 'lucide'
import { ShoppingBag, Siren, UtensilsCrossed, type IconNode } from 'lucide'
import type { LibArray } from '../model/AreaCofigInfo'
import { HomeMorePage } from '../page'

export type GridItem = ModelItem & { color?: string }

/**
 * `open` gets the service's name for the business, or undefined, in which case a default title in
 * the table applies.
 */
type Kind = [label: string, icon: IconNode, color: string, open: (title?: string) => unknown]

/**
 * Has no entry in `BUSINESSES`, so an entry with this id is dropped from the ordinary tiles and
 * serves just to name and picture the "全部" tile.
 */
const ALL = '10'
export const SOS = 13
const HOME_CELLS = 10

const BUSINESSES = new Map<string | undefined, Kind>([
  ['1', ['景区', MountainSnow, '#30c384', () => push(screens.ScenicListPage)]],
  ['2', ['酒店', Hotel, '#469bf7', () => push(screens.HotelListPage, { type: '' })]],
  ['4', ['美食', UtensilsCrossed, '#ff8f3d', (title = '餐厅') => push(screens.MerchantListPage, { title })]],
  ['5', ['民宿', House, '#f96e98', () => push(screens.HotelListPage, { type: '1' })]],
  ['6', ['跟团', Flag, '#9076f6', (title = '跟团') => push(screens.TravelListPage, { title })]],
  ['7', ['交通', BusFront, '#2cc1c0', () => push(screens.StationListPage)]],
  ['8', ['商城', ShoppingBag, '#fcb830', (title = '商城') => push(screens.AgriculturalListPage, { title })]],
  ['11', ['物业', Building2, '#30c384', (title = '物业') => push(screens.RealEstatePage, { title })]],
  ['12', ['停车场', CircleParking, '#469bf7', (title = '停车场') => push(screens.ParkListPage, { title })]],
  ['13', ['救助', Siren, '#f65e56', openSos]],
])

function addModelsHttp({ libId, libName, libUrl }: LibArray, [label, icon, color, open]: Kind): GridItem {
  return { number: Number(libId), title: libName ?? label, url: libUrl, icon, color, onTap: () => open(libName) }
}

/**
 * An entry without a readable `sortNo` goes last. Equal places keep the order in which they came,
 * as the sort is stable.
 */
const place = ({ sortNo }: LibArray) => toNumber(sortNo) ?? Number.MAX_SAFE_INTEGER

/** The tiles of the businesses that the app knows. Where the home grid cannot hold them, its last is "全部". */
export function getModel(libArray: LibArray[], isHome: boolean): GridItem[] {
  // Sorted as a copy, because the array belongs to the caller's config.
  const sorted = [...libArray].sort((a, b) => place(a) - place(b))
  const items = sorted.flatMap((entry) => {
    const kind = BUSINESSES.get(entry.libId)
    return kind ? [addModelsHttp(entry, kind)] : []
  })
  // Exactly ten still fit. With twelve, the first nine stay and "全部" takes the tenth cell, so
  // three are found only behind it.
  if (!isHome || items.length <= HOME_CELLS) return items

  const all = sorted.find(({ libId }) => libId === ALL) ?? { libId: ALL }
  // Hands on the sorted entries and not the tiles, so the next page gets those cut off here too.
  const openAll = () => push(HomeMorePage, { libArray: sorted })
  return [...items.slice(0, HOME_CELLS - 1), addModelsHttp(all, ['全部', LayoutGrid, '#9076f6', openAll])]
}
