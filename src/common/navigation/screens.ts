import type { NameValue } from '../model/NameValue'
import { behindDoor } from './doors'

type Listing = { id: string; keyword?: string }
type Titled = { title?: string }

// Screens that common/ opens, although it may import no module.
export const HomePagePage = behindDoor<{ showSetPwdHint?: boolean }>('home', 'HomePagePage')
export const LoginPage = behindDoor<{ popOnSuccess: boolean }, boolean>('my', 'LoginPage')
export const SettingPasswordPage = behindDoor('my', 'SettingPasswordPage')
export const MapPage = behindDoor<{ latitude: string; longitude: string; address: string }>('map', 'MapPage')
export const OrderPage = behindDoor('order', 'OrderPage')
export const ScenicDetailsPage = behindDoor<Listing>('scenic', 'ScenicDetailsPage')

// Screens of businesses that are still to come.
export const HotelDetailsPage = behindDoor<Listing>('hotel', 'HotelDetailsPage')
export const MerchantDetailsPage = behindDoor<Listing>('food', 'MerchantDetailsPage')
export const AgriculturalDetailsPage = behindDoor<Listing & Titled>('agricultural', 'AgriculturalDetailsPage')
export const CommodityDetailsPage = behindDoor<{ id: string; shopId: string }>('shopping', 'CommodityDetailsPage')
export const TravelProductPage = behindDoor<{ id: string } & Titled>('travel', 'TravelProductPage')
export const TravelProductDetailsPage = behindDoor<Listing & { tradeId?: string }>('travel', 'TravelProductDetailsPage')
export const BlueLockPage = behindDoor('order', 'BlueLockPage')
export const EnterpriseWallet2Page = behindDoor('enterpriseWallet', 'EnterpriseWallet2Page')
export const WalletScanPayPage = behindDoor<{ code: string }>('enterpriseWallet', 'WalletScanPayPage')
export const AddClaimPage = behindDoor<{ id: string; kind: NameValue }, boolean>('claim', 'AddClaimPage')
export const SosDialog = behindDoor('sos', 'SosDialog')
export const SosChatPage = behindDoor('sos', 'ChatPage')
export const InformationMessagePage = behindDoor<{ id: string }>('information', 'InformationMessagePage')
export const TravelStrategyPage = behindDoor<{ id: string; name?: string }>('imgModel', 'TravelStrategyPage')
export const AudioGuidePage = behindDoor<{ id: string }>('imgModel', 'AudioGuidePage')
export const NearbyHotelListPage = behindDoor<{ id: string }>('imgModel', 'HotelListPage')
export const FoodListPage = behindDoor<{ id: string }>('imgModel', 'FoodListPage')
export const HotelListPage = behindDoor<{ type: '' | '1' }>('hotel', 'HotelListPage')
export const MerchantListPage = behindDoor<Titled>('food', 'MerchantListPage')
export const AgriculturalListPage = behindDoor<Titled>('agricultural', 'AgriculturalListPage')
export const TravelListPage = behindDoor<Titled>('travel', 'TravelListPage')
export const StationListPage = behindDoor('station', 'StationListPage')
export const RealEstatePage = behindDoor<Titled>('realEstate', 'RealEstatePage')
export const ParkListPage = behindDoor<Titled>('park', 'ParkListPage')
