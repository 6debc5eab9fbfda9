import { getText } from './BaseHttpRep'
import { request } from './request'
import type { FurtherLogin } from './sharedLogin'

/** Trades a login to the merchant service for the token of an organisation. A success without a token gives "". */
export const ChangeOrganize = (login: FurtherLogin, OrganId: string | undefined, loading?: string) =>
  request({
    service: 'saas',
    path: 'Api/ChangeOrganize',
    body: { OrganId, isCommunity: true },
    login,
    loading,
    read: (reply) => getText(reply) ?? '',
  })
