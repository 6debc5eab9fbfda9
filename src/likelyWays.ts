/*
 * Lays out the screens that lie ahead of the home as a tree, notes which details screen belongs to
 * which list, and starts warming along the tree. All of it happens on import, which main.ts does
 * only once `startApp` has resolved.
 */
import * as screens from './common/navigation/screens'
import { detailsOf } from './common/navigation/loadScreen'
import { HomePagePage } from './common/navigation/startScreens'
import { warmAlong, type Way } from './common/navigation/warming'
import { PayPage } from './common/page'

/**
 * A `Way` is a screen followed by the ways that lead on from it. An order form leads to payment,
 * so `form(X)` gives `[X, [PayPage]]`.
 */
const form = (screen: Way[0]): Way => [screen, [PayPage]]

/** Where most users go from the home, the likeliest first. Its cards lead straight to details. */
const WAYS: Way = [
  HomePagePage,
  [screens.ScenicListPage],
  [screens.ScenicDetailsPage, form(screens.FillOrder2Page)],
  [screens.HotelListPage],
  [screens.HotelDetailsPage, form(screens.HotelFillOrderPage)],
  [screens.MerchantListPage],
  [screens.MerchantDetailsPage, form(screens.FoodFillOrderPage)],
  [screens.HomeSearchPage],
  [screens.PersonalCenterPage],
  [screens.TravelListPage, [screens.TravelProductPage]],
  [screens.TravelProductDetailsPage, [screens.MoreSchedulePage, form(screens.TravelFillOrderPage)]],
  [screens.AgriculturalListPage, [screens.AgriculturalDetailsPage, form(screens.AgriculturalAffirmOrderPage)]],
  [screens.StationListPage, [screens.StationDetailsPage]],
]

// The travel list is paired with `TravelProductPage`; `TravelProductDetailsPage` is reached by a
// way of its own from the home.
detailsOf
  .set(screens.ScenicListPage, screens.ScenicDetailsPage)
  .set(screens.HotelListPage, screens.HotelDetailsPage)
  .set(screens.MerchantListPage, screens.MerchantDetailsPage)
  .set(screens.TravelListPage, screens.TravelProductPage)
  .set(screens.AgriculturalListPage, screens.AgriculturalDetailsPage)
  .set(screens.StationListPage, screens.StationDetailsPage)

void warmAlong(WAYS)
