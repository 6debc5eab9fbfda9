import { listOrEmpty, type record, text, texts, type RecordOf } from './record'

/** What property companies and car parks have in common. `Distance` is metres. */
export const placeKeys = { ...texts('Id', 'Name', 'Lng', 'Lat', 'Address', 'Distance'), ImageList: listOrEmpty(text) }

export type Place = RecordOf<ReturnType<typeof record<typeof placeKeys>>>
