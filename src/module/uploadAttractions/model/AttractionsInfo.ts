import { plainText, plainTexts, record, texts } from '@/common/model/record'

/** An attraction that a user has uploaded, with the position fix that it was taken at. */
export const AttractionsInfo = record({
  ...plainTexts('Id', 'UserID'),
  ...texts('Name', 'Phone', 'FromTypeId', 'Longitude', 'Latitude', 'Address', 'LocationType', 'ProviceID'),
  ...texts('ProviceName', 'CityID', 'CityName', 'CountyID', 'CountyName', 'Speed', 'Angle', 'Bearing'),
  LocationTime: plainText,
  ...texts('Mac', 'DeviceID', 'Coordsys', 'StarCount'),
  Altitude: plainText,
  ...texts('ImgUrls', 'VideoUrls', 'SubmitAddress', 'CreateTime', 'GdType', 'GdTypeName'),
})
