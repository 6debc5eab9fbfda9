import { record, texts, type RecordOf } from './record'

/** A position in the map's coordinates (GCJ-02). `CoorType` holds the area of interest, `ContryID` the area code. */
export const MyLocation = record({
  ...texts('longitude', 'latitude', 'Altitude', 'address', 'CoorType', 'direction', 'Speed', 'Radius'),
  ...texts('SatelliteNumber', 'maxStaellites', 'ContryID', 'mac', 'deviceId'),
  ...texts('Province', 'City', 'CityCode', 'District', 'Country'),
})
export type MyLocation = RecordOf<typeof MyLocation> & {
  /** When the phone was there. */
  time?: number
}
