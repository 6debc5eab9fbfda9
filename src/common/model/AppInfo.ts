import { record, texts, type RecordOf } from './record'

/** The latest version, as the update service describes it. `url` is Android's package, or the App Store's page. */
export const AppInfo = record(texts('version', 'description', 'url', 'forced'))
export type AppInfo = RecordOf<typeof AppInfo>

export const isForced = ({ forced }: AppInfo) => forced === 'true' || forced === '1'

const partsOf = (version = '') => version.match(/\d+/g)?.map(Number) ?? []

/** Part by part: 1.10 is newer than 1.9, and 1.0.0 no newer than 1.0. */
export function isNewer({ version }: AppInfo, installed: string) {
  const have = partsOf(installed)
  const difference = partsOf(version).map((part, place) => part - (have[place] ?? 0))
  return (difference.find(Boolean) ?? 0) > 0
}
