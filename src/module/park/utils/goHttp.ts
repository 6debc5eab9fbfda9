/*
 * Searches car parks, and lists, adds and removes the cars bound at one of them. The list also
 * serves as the check on a new binding, so `UserBindCar` depends on `getUserCarList`.
 */
import { askForList, pageOf, searchPlaces } from '@/common/http/askForList'
import { tokens } from '@/common/http/fields'
import { lookUp } from '@/common/http/lookUp'
import { CHECK_THE_LIST, write } from '@/common/http/write'
import { BindingCarInfo } from '../model/BindingCarInfo'
import { ParkInfo } from '../model/ParkInfo'

export const getParkList = (name: string, page: number) => searchPlaces('parking', ParkInfo, name, page)

/** `isSass` is how this service spells it. */
export const getUserCarList = (TradeId: string | undefined, page: number) =>
  askForList(BindingCarInfo, {
    path: 'Api/UserCarList',
    body: { isSass: true, MemberId: '', TradeId, ...pageOf(page) },
  })

export const UserBindCar = (TradeId: string | undefined, CarNo: string) =>
  write({
    path: 'Api/UserBindCar',
    body: { TradeId, CarNo, ...tokens() },
    unknown: CHECK_THE_LIST,
    // Looks through the first page only, for a `CardNo` that equals the sent plate exactly; a
    // plate bound earlier matches as well.
    fate: () =>
      lookUp(
        () => getUserCarList(TradeId, 1),
        (bound) => bound.some(({ CardNo }) => CardNo === CarNo),
      ),
  })

/**
 * Takes the `Id` of the binding, not the plate or the `CarId`.
 */
export const UserUnBindCar = (Id: string | undefined) => write({ path: 'Api/UserUnBindCar', body: { Id, ...tokens() } })
