import * as screens from './common/navigation/screens'
import { warmAlong, type Way } from './common/navigation/warming'
import { PayPage } from './common/page'
import { HomeSearchPage } from './module/homeSearch'
import { PersonalCenterPage } from './module/my'
import { FillOrder2Page } from './module/ticket'

const form = (screen: Way[0]): Way => [screen, [PayPage]]

/** Where most users go from the home, the likeliest first. Its cards lead straight to details. */
const WAYS: Way = [
  screens.HomePagePage,
  [screens.ScenicListPage],
  [screens.ScenicDetailsPage, form(FillOrder2Page)],
  [screens.HotelListPage],
  [screens.HotelDetailsPage, form(() => import('./module/hotel/page/FillOrderPage.vue'))],
  [screens.MerchantListPage],
  [screens.MerchantDetailsPage, form(() => import('./module/food/page/FillOrderPage.vue'))],
  [HomeSearchPage],
  [PersonalCenterPage],
  [screens.TravelListPage, [screens.TravelProductPage]],
  [
    screens.TravelProductDetailsPage,
    [
      () => import('./module/travel/page/MoreSchedulePage.vue'),
      form(() => import('./module/travel/page/FillOrderPage.vue')),
    ],
  ],
  [
    screens.AgriculturalListPage,
    [screens.AgriculturalDetailsPage, form(() => import('./module/agricultural/page/AffirmOrderPage.vue'))],
  ],
  [screens.StationListPage, [() => import('./module/station/page/StationDetailsPage.vue')]],
]

void warmAlong(WAYS)
