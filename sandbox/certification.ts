/*
 * Certifies a user's real name: checks the identity card's details, then writes them and both
 * pictures into the profile.
 */
import { uploaded } from './files'
import { ok, refuse, route } from './kit/route'
import { day } from './kit/time'
import { userOf, users } from './kit/users'

route('main/UseFaceStore/UploadCertFeature', ({ body }) => {
  const user = userOf(body)
  const { name, cert_id, get_date, expire_date, is_forever } = body
  if (!name) refuse('姓名不能为空')
  if (!/^\d{17}[\dX]$/i.test(cert_id)) refuse('身份证号码格式不正确')
  if (!get_date || !expire_date || (is_forever !== 0 && is_forever !== 1)) refuse('身份证有效期不正确')
  // A card valid forever still needs an `expire_date`, but a past one is accepted.
  if (!is_forever && expire_date < day()) refuse('身份证已过期')
  // Leaving out the user lets them certify again with the same number.
  if (users.some((other) => other !== user && other.profile.sm_ui_CertNo === cert_id))
    refuse('该身份证已被其他账号认证')

  Object.assign(user.profile, {
    pass_real_cert: '1',
    sm_ui_FactName: name,
    sm_ui_CertNo: cert_id,
    cert_image_front: uploaded(body.cert_image_front),
    cert_image_back: uploaded(body.cert_image_back),
  })
  return ok(null, '实名认证成功')
})
