/*
 * Reads and changes a user's delivery addresses, and fetches the tree of areas from which a region
 * is picked. Adding and updating build their data with the same helpers, so a region goes out
 * alike in both. When it is unknown whether an insert went through, the list is read again and
 * searched for an address that equals the form.
 */
import { getList } from '@/common/http/BaseHttpRep'
import { operator, token, tokens, userId } from '@/common/http/fields'
import { lookUp } from '@/common/http/lookUp'
import { request } from '@/common/http/request'
import { CHECK_THE_LIST, write } from '@/common/http/write'
import { DeliveryAddressInfo } from '@/common/model/DeliveryAddressInfo'
import { ProvinceCityCountyInfo } from '@/common/model/ProvinceCityCountyInfo'
import type { AddressForm, Region } from '../model/AddressForm'

const CHINA = '3337'
const NO_FILTER = { defaults: '', id: '', name: '', mobilephone: '', address: '', postalcode: '' }

export const getDeliveryAddress = () =>
  request({
    path: 'Receiving/Select',
    body: { token: token(), user_id: userId(), ...operator(), rows: 100, page: 1, ...NO_FILTER },
    needsUser: true,
    read: getList(DeliveryAddressInfo),
  })

/** The user's default address, as a list of at most one. */
export const getShippingAddress = () =>
  request({
    path: 'Receiving/Select',
    body: { user_id: userId(), rows: 1, page: 1, defaults: '1', ...tokens() },
    read: getList(DeliveryAddressInfo),
  })

export const SelectProvice = () =>
  request({
    path: 'AreaFull/SelectProvice',
    body: { areaPid: CHINA, include: '2', token: token() },
    read: getList(ProvinceCityCountyInfo),
  })

/**
 * `as const` keeps `toast` the literal 'always'; spread from a plain object, it would reach
 * `write` as any string.
 */
const submit = { needsUser: true, loading: '正在提交数据...', toast: 'always' } as const

export const AddDeliveryAddress = (form: AddressForm, region: Region) =>
  write({
    path: 'Receiving/Insert',
    body: { ...operator(), token: token(), data: dataOf(form, region) },
    ...submit,
    unknown: CHECK_THE_LIST,
    // The search covers at most the 100 rows for which `getDeliveryAddress` asks.
    fate: () => lookUp(getDeliveryAddress, (saved) => saved.some((address) => isSaved(form, region, address))),
  })

/**
 * `Row`, `id` and the postcode come from the saved address, the rest from the form. The form has
 * no postcode, so without this one `dataOf` would send an empty text in its place.
 */
export function UpdateDeliveryAddress({ Row, id, postalcode }: DeliveryAddressInfo, form: AddressForm, region: Region) {
  const [ProviceId, CityId, CountryId] = codesOf(region)
  // The region goes out twice: joined in `AddressInfo`, and as three separate codes.
  const data = { ...dataOf(form, region, postalcode), Row, id, ProviceId, CityId, CountryId, checked: true }
  return write({ path: 'Receiving/Update', body: { ...operator(), token: token(), data }, ...submit })
}

export const DeleteDeliveryAddress = ({ id }: DeliveryAddressInfo) =>
  write({ path: 'Receiving/Delete', body: { token: token(), data: { Id: id } }, ...submit })

/**
 * Gives three codes, from province down to county, with an empty text for a level that was not
 * picked. Province 11 and city 22 without a county give '11', '22' and '', which `dataOf` joins to
 * '11_22_'.
 */
const codesOf = ({ province, city, county }: Region) => [province.code, city?.code ?? '', county?.code ?? '']

/**
 * A code that the saved address lacks counts as empty, as in `codesOf`, so a region without a
 * county can still match. The default flag is sent as the number 1 but compared as the text '1'.
 */
const isSaved = (form: AddressForm, region: Region, saved: DeliveryAddressInfo) =>
  saved.name === form.name &&
  saved.mobilephone === form.mobilephone &&
  saved.address === form.address &&
  // The service makes a first address the default one unasked.
  (!form.isDefault || saved.defaults === '1') &&
  codesOf(region).every((code, level) => code === ([saved.ProviceId, saved.CityId, saved.CountryId][level] ?? ''))

const dataOf = ({ name, mobilephone, address, isDefault }: AddressForm, region: Region, postalcode = '') => ({
  user_id: userId(),
  name,
  mobilephone,
  address,
  postalcode,
  AddressInfo: codesOf(region).join('_'),
  defaults: isDefault ? 1 : 0,
})
