// Every screen that is opened, or fetched ahead, from outside its module.
export const AgriculturalListPage = () => import('@/module/agricultural/page/AgriculturalListPage.vue')
/**
 * `openWidget` opens this for kind '8' and hands it a title besides the id; the other four kinds
 * pass the id alone.
 */
export const AgriculturalDetailsPage = () => import('@/module/agricultural/page/AgriculturalDetailsPage.vue')
export const AgriculturalAffirmOrderPage = () => import('@/module/agricultural/page/AffirmOrderPage.vue')

/**
 * A loader may be called again after a failure: `fetchScreen` stores the component once the import
 * has succeeded, so a failed one leaves nothing behind.
 */
export const AddClaimPage = () => import('@/module/claim/page/AddClaimPage.vue')

export const ComplaintsPage = () => import('@/module/complaint/page/ComplaintsPage.vue')

export const AddTheVisitorsPage = () => import('@/module/contacts/page/AddTheVisitorsPage.vue')
export const CommonInfoPage = () => import('@/module/contacts/page/CommonInfoPage.vue')

export const ApplyEnterPage = () => import('@/module/enter/page/ApplyEnterPage.vue')

export const EnterpriseWallet2Page = () => import('@/module/enterpriseWallet/page/EnterpriseWallet2Page.vue')
/**
 * `backScan` passes the scanned text on whole as `code`, so the page has to take it apart itself.
 */
export const WalletScanPayPage = () => import('@/module/enterpriseWallet/page/WalletScanPayPage.vue')

export const MerchantListPage = () => import('@/module/food/page/MerchantListPage.vue')
export const MerchantDetailsPage = () => import('@/module/food/page/MerchantDetailsPage.vue')
/**
 * Food, hotel and travel each have a FillOrderPage.vue, so the exported names carry a prefix to
 * stay distinct in this one module.
 */
export const FoodFillOrderPage = () => import('@/module/food/page/FillOrderPage.vue')

export const ArticleDetailsPage = () => import('@/module/home/page/ArticleDetailsPage.vue')

export const HomeSearchPage = () => import('@/module/homeSearch/page/HomeSearchPage.vue')

export const HotelListPage = () => import('@/module/hotel/page/HotelListPage.vue')
export const HotelDetailsPage = () => import('@/module/hotel/page/HotelDetailsPage.vue')
export const HotelFillOrderPage = () => import('@/module/hotel/page/FillOrderPage.vue')

export const AudioGuidePage = () => import('@/module/imgModel/page/AudioGuidePage.vue')
/**
 * Another file than MerchantListPage of the food module: the two are loaded and kept separately.
 */
export const FoodListPage = () => import('@/module/imgModel/page/FoodListPage.vue')
export const NearbyHotelListPage = () => import('@/module/imgModel/page/NearbyHotelListPage.vue')
export const TravelStrategyPage = () => import('@/module/imgModel/page/TravelStrategyPage.vue')

export const InformationMessagePage = () => import('@/module/information/page/InformationMessagePage.vue')

export const MakeMoney2Page = () => import('@/module/makemoney/page/MakeMoney2Page.vue')

/**
 * `goNavigation` passes latitude, longitude and address as strings, and '' for what its caller
 * left out.
 */
export const MapPage = () => import('@/module/map/page/MapPage.vue')

export const MessageListPage = () => import('@/module/message/page/MessageListPage.vue')

export const MyCameraPage = () => import('@/module/my/page/MyCameraPage.vue')
export const PersonalCenterPage = () => import('@/module/my/page/PersonalCenterPage.vue')

export const OrderPage = () => import('@/module/order/page/OrderPage.vue')
export const BlueLockPage = () => import('@/module/order/page/BlueLockPage.vue')

export const ParkListPage = () => import('@/module/park/page/ParkListPage.vue')

export const RealEstatePage = () => import('@/module/realEstate/page/RealEstatePage.vue')

export const ScenicListPage = () => import('@/module/scenic/page/ScenicListPage.vue')
/**
 * The function itself is the key in `fetched`. Whoever warms this page and whoever opens it must
 * use this same export: a second arrow function with the same path would miss the entry and wait
 * for its own import.
 */
export const ScenicDetailsPage = () => import('@/module/scenic/page/ScenicDetailsPage.vue')
/**
 * Stands with the scenic pages but lives in the ticket module.
 */
export const FillOrder2Page = () => import('@/module/ticket/page/FillOrder2Page.vue')

/**
 * The loader says nothing of how it is shown. `openDialog` or `push` decides that, and with it
 * whether the entry gets an owner of its own or shares its opener's.
 */
export const SosDialog = () => import('@/module/sos/page/SosDialog.vue')
export const SosChatPage = () => import('@/module/sos/page/ChatPage.vue')

export const StationListPage = () => import('@/module/station/page/StationListPage.vue')
export const StationDetailsPage = () => import('@/module/station/page/StationDetailsPage.vue')

export const TravelListPage = () => import('@/module/travel/page/TravelListPage.vue')
export const TravelProductPage = () => import('@/module/travel/page/TravelProductPage.vue')
export const TravelProductDetailsPage = () => import('@/module/travel/page/TravelProductDetailsPage.vue')
export const MoreSchedulePage = () => import('@/module/travel/page/MoreSchedulePage.vue')
export const TravelFillOrderPage = () => import('@/module/travel/page/FillOrderPage.vue')

/**
 * `startCall` opens this with `pushCall`, so its owner has `staysInFront`, and pages that other
 * flows push meanwhile are put beneath it.
 */
export const MeetingPage = () => import('@/module/trtc/page/MeetingPage.vue')
