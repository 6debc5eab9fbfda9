import { toast } from '../utils/toast'
import { openApp } from './openApp'
import { isNative, platform } from './platform'

const source = 'com.cuiling.youfang'

/** Each route is by car from where the user is, to a GCJ-02 point. */
const mapApps: { name: string; missing: string; route: (lng: number, lat: number) => string }[] = [
  {
    name: '高德地图',
    missing: '未检测到高德地图~',
    route: (lng, lat) =>
      `${platform === 'ios' ? 'iosamap://path' : 'amapuri://route/plan/'}?sourceApplication=${source}&dlat=${lat}&dlon=${lng}&dev=0&t=0`,
  },
  {
    name: '腾讯地图',
    missing: '未检测到腾讯地图~',
    route: (lng, lat) =>
      `qqmap://map/routeplan?type=drive&fromcoord=CurrentLocation&tocoord=${lat},${lng}&referer=${source}`,
  },
  {
    name: '百度地图',
    missing: '未检测到百度地图~',
    route: (lng, lat) =>
      `baidumap://map/direction?destination=${lat},${lng}&coord_type=gcj02&mode=driving&src=${source}`,
  },
  {
    name: '苹果地图',
    missing: '打开失败~',
    route: (lng, lat) => `http://maps.apple.com/?daddr=${lat},${lng}&dirflg=d`,
  },
]
const offered = () => (platform === 'ios' ? mapApps : mapApps.slice(0, 3))

/** The names of the map apps that can lead the way. */
export const getList = () => offered().map(({ name }) => name)

/** Starts the route in the app at this index of `getList`. */
export async function gotoMap(longitude: number, latitude: number, index: number) {
  const app = offered()[index]
  if (!app) return
  if (!isNative) toast(`请在手机应用中使用${app.name}导航`)
  else if (!(await openApp(app.route(longitude, latitude)))) toast(app.missing)
}
