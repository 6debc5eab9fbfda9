/*
 * Sends a merchant's claim to a listing, for which the user must be known. Of the papers only the
 * uploaded addresses go out, not the pictures.
 */
import { token, userId } from '@/common/http/fields'
import { write } from '@/common/http/write'
import type { Business } from '@/common/model/Business'
import type { Claim } from '../model/Claim'

export function ClaimSurfaceInsert(listingId: string, kind: Business, claim: Claim) {
  // The service gets these four both beside `data` and inside it, so one object feeds both places.
  const twice = {
    makeBank: claim.bank,
    settAccNo: claim.account,
    law_front: claim.front?.address,
    law_back: claim.back?.address,
  }
  const data = {
    sm_cs_Name: claim.name,
    sm_cs_CertImage: claim.licence?.address,
    sm_cs_Telephone: claim.phone,
    sm_cs_PPropertyID: kind.index,
    sm_cs_QuestId: userId(),
    sm_cs_HotelId: listingId,
    sm_cs_Remarks: '',
    ...twice,
  }
  return write({
    path: 'ClaimSurface/Insert',
    body: { token: token(), ...twice, data },
    needsUser: true,
    loading: '正在提交...',
    toast: 'always',
  })
}
