import { Preferences } from '@capacitor/preferences'
import type { Model } from '../model/record'
import { ignore } from '../utils/async'
import { decodeJson, encodeJson } from '../utils/json'

const KEYS = [
  'privacyPolicy',
  'userName',
  'smsLogin',
  'unionid',
  'city',
  'allCity',
  'home',
  'unsent',
  'silentAlarm',
  'nation',
  'nationSaveTime',
] as const
type Key = (typeof KEYS)[number]

const values = new Map<Key, string>()

/** Reads all settings once, at the start, so that nobody has to wait for one later. */
export async function loadSettings() {
  const load = async (key: Key) => values.set(key, (await Preferences.get({ key })).value ?? '')
  await Promise.allSettled(KEYS.map(load))
}

export const getString = (key: Key) => values.get(key) ?? ''

export function saveString(key: Key, value: string) {
  values.set(key, value)
  Preferences.set({ key, value }).catch(ignore)
}

export const getBool = (key: Key) => getString(key) === 'true'

export const saveBool = (key: Key, value: boolean) => saveString(key, String(value))

/** What cannot be read counts as nothing stored. */
export const getRecord = <T>(key: Key, model: Model<T>) => model.read(decodeJson(getString(key)))

export const saveRecord = <T>(key: Key, model: Model<T>, value: T) => saveString(key, encodeJson(model.toJson(value)))
