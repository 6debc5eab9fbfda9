import { getText } from './BaseHttpRep'
import { request } from './request'

/** Trades a token of the merchant service for one of an organisation. A success without a token gives "". */
export const ChangeOrganize = (Token: string | undefined, OrganId: string | undefined, delay?: number) =>
  request({
    service: 'saas',
    path: 'Api/ChangeOrganize',
    body: { Token, OrganId, isCommunity: true },
    loading: '',
    delay,
    read: (reply) => getText(reply) ?? '',
  })
