import { servedHome } from '@/common/http/AreaCofig'
import { headStart } from '@/common/http/headStart'
import { ignore } from '@/common/utils/async'
import { present } from '@/common/utils/text'
import { mediaAddress } from '@/common/utils/webAddress'
import type { AreaCofigInfo } from '../model/AreaCofigInfo'
import { getModel } from './ButtonIcon'
import { getMemberNumber, readAreaCofig } from './goHttp'

export const cityConfig = headStart(() => servedHome.ask().then(readAreaCofig))
export const memberNumber = headStart(getMemberNumber)

/** A picture is there in a screen's first frame only while something holds it. */
const held: HTMLImageElement[] = []

/** Fetches what the home shows first while the splash stands. The members are asked for with the login's token. */
export async function prepareHome(login: Promise<unknown>) {
  void login.catch(ignore).then(() => memberNumber.begin())
  for (const url of picturesInView((await cityConfig.begin()) ?? {})) {
    if (!present(url)) continue
    const picture = Object.assign(new Image(), { src: mediaAddress(url!) })
    picture.decode().catch(ignore)
    held.push(picture)
  }
}

const picturesInView = ({ mediaList = [], libArray = [], areaData }: AreaCofigInfo) => [
  mediaList[0]?.url,
  ...getModel(libArray, true).map(({ url }) => url),
  ...(areaData?.seData?.seDataList ?? []).slice(0, 3).map(({ areaImage }) => areaImage),
  ...(areaData?.thData?.thDataList ?? []).slice(0, 4).map(({ picture }) => picture),
]
