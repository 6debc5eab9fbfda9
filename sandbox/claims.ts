/*
 * Takes merchants' claims to listings. A claim is stored under the listing's id, and its presence
 * there is what turns `claimStateOf` to 3.
 */
import { uploaded } from './files'
import { BARE } from './hotels/houses'
import { ok, refuse, route, type Body } from './kit/route'
import { state } from './kit/state'
import { userOf } from './kit/users'
import { hotels, restaurants, scenicSpots, type Place } from './region/places'

/**
 * The keys are the values of `sm_cs_PPropertyID`.
 */
const LISTINGS: Record<number, Place[]> = { 1: restaurants, 2: hotels, 4: scenicSpots }
const UNCLAIMED = [1004, 1008, 1012, 2007, BARE, 3011]

/** By the listing's id. */
export const claims = state((): Record<string, Body> => ({}))

/** `IsRenling` of a listing: 1 free to claim, 2 its merchant's, 3 claimed and under review. */
export const claimStateOf = (id: number) => (claims[id] ? 3 : UNCLAIMED.includes(id) ? 1 : 2)

route('main/ClaimSurface/Insert', ({ body }) => {
  const { data } = body
  if (data?.sm_cs_QuestId !== userOf(body).profile.sm_ui_ID) refuse('用户信息不正确')
  // An unlisted kind ends in the same refusal as an unknown id.
  const { id } =
    LISTINGS[data.sm_cs_PPropertyID]?.find((it) => String(it.id) === data.sm_cs_HotelId) ?? refuse('商家不存在')
  if (claimStateOf(id) !== 1) refuse('该商家已提交认领，请勿重复提交')
  // The results are dropped: the claim keeps the addresses as sent. It runs before storing, so a
  // failure here leaves no claim.
  for (const address of [data.sm_cs_CertImage, data.law_front, data.law_back]) uploaded(address)
  claims[id] = data
  return ok(null, '提交成功，请等待审核')
})
