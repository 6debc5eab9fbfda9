/*
 * Checks how a complaint is read from a reply: its day of filing and its lists of media.
 */
import { expect, test } from 'vitest'
import { ComplaintsInfo, filedOn } from './ComplaintsInfo'

/**
 * Five past midnight in local time on 1 May. Reckoned in UTC, it would still be 30 April anywhere
 * east of Greenwich.
 */
const justAfterMidnight = new Date(2021, 4, 1, 0, 5).getTime()

test.each([
  [justAfterMidnight / 1000, '2021-05-01'],
  [String(justAfterMidnight / 1000), '2021-05-01'],
  [justAfterMidnight, ''],
  ['2020-09-13', ''],
  [null, ''],
])('filed at %s shows "%s"', (CreateTime, day) => {
  expect(filedOn(ComplaintsInfo.fromJson({ CreateTime }))).toBe(day)
})

test('media that a reply lacks are empty lists', () => {
  expect(ComplaintsInfo.fromJson({ VideoArray: null, ImageArray: ['a.jpg', null] })).toMatchObject({
    VideoArray: [],
    VoiceArray: [],
    ImageArray: ['a.jpg'],
  })
})
