import type { Business } from '../model/Business'
import { behindDoor } from './doors'

type Listing = { id: string; keyword?: string }
type Titled = { title?: string }

// Screens that common/ opens, although it may import no module, or whose import would close a circle of modules.
export const HomePagePage = behindDoor<{ showSetPwdHint?: boolean }>('home', 'HomePagePage')
export const LoginPage = behindDoor<{ popOnSuccess: boolean }, boolean>('my', 'LoginPage')
export const SettingPasswordPage = behindDoor('my', 'SettingPasswordPage')
export const MyCameraPage = behindDoor<{ paper: 'front' | 'back' | 'passport' | 'licence' }, File>('my', 'MyCameraPage')
export const MeetingPage = behindDoor<{ targetUserId: string }>('trtc', 'MeetingPage')
export const MapPage = behindDoor<{ latitude: string; longitude: string; address: string }>('map', 'MapPage')
export const OrderPage = behindDoor('order', 'OrderPage')
export const ScenicDetailsPage = behindDoor<Listing>('scenic', 'ScenicDetailsPage')

// Screens that the home and other businesses open by name, which keeps their doors out of the start.
export const ScenicListPage = behindDoor('scenic', 'ScenicListPage')

export const HotelDetailsPage = behindDoor<Listing>('hotel', 'HotelDetailsPage')
export const HotelListPage = behindDoor<{ type: '' | '1' }>('hotel', 'HotelListPage')

export const MerchantDetailsPage = behindDoor<Listing>('food', 'MerchantDetailsPage')
export const MerchantListPage = behindDoor<Titled>('food', 'MerchantListPage')

export const AgriculturalDetailsPage = behindDoor<{ id: string } & Titled>('agricultural', 'AgriculturalDetailsPage')
export const AgriculturalListPage = behindDoor<Titled>('agricultural', 'AgriculturalListPage')

export const TravelProductPage = behindDoor<{ id: string } & Titled>('travel', 'TravelProductPage')
export const TravelProductDetailsPage = behindDoor<{ id: string; tradeId?: string }>(
  'travel',
  'TravelProductDetailsPage',
)
export const TravelListPage = behindDoor<Titled>('travel', 'TravelListPage')

export const BlueLockPage = behindDoor('order', 'BlueLockPage')

export const EnterpriseWallet2Page = behindDoor('enterpriseWallet', 'EnterpriseWallet2Page')
export const WalletScanPayPage = behindDoor<{ code: string }, boolean>('enterpriseWallet', 'WalletScanPayPage')

export const AddClaimPage = behindDoor<{ id: string; kind: Business }, boolean>('claim', 'AddClaimPage')

export const SosDialog = behindDoor('sos', 'SosDialog')
export const SosChatPage = behindDoor('sos', 'ChatPage')

export const InformationMessagePage = behindDoor<{ id: string }>('information', 'InformationMessagePage')

export const TravelStrategyPage = behindDoor<{ id: string; name?: string }>('imgModel', 'TravelStrategyPage')
export const AudioGuidePage = behindDoor<{ id: string }>('imgModel', 'AudioGuidePage')
export const NearbyHotelListPage = behindDoor<{ id: string }>('imgModel', 'NearbyHotelListPage')
export const FoodListPage = behindDoor<{ id: string }>('imgModel', 'FoodListPage')

export const StationListPage = behindDoor('station', 'StationListPage')

export const RealEstatePage = behindDoor<Titled>('realEstate', 'RealEstatePage')

export const ParkListPage = behindDoor<Titled>('park', 'ParkListPage')

export const MessageListPage = behindDoor('message', 'MessageListPage')

export const MakeMoney2Page = behindDoor('makemoney', 'MakeMoney2Page')

export const ApplyEnterPage = behindDoor('enter', 'ApplyEnterPage')
