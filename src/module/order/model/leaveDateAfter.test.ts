/*
 * Checks that the days are added to the end of the booking, over month and year ends too, and that
 * a result which is no proper date gives none.
 */
import { OrderDetailList } from '@/common/model/OrderInfo'
import { expect, test } from 'vitest'
import { leaveDateAfter } from './leaveDateAfter'

// 2024 is a leap year, so two days after 28 February is 1 March.
test.each([
  ['2024-03-12', 1, '2024-03-13'],
  ['2024/2/28 0:00:00', 2, '2024-03-01'],
  ['2024-12-31T12:00:00', 1, '2025-01-01'],
  [null, 1, undefined],
  ['2024-03-12', 9_999_999, undefined],
  ['2024-03-12', 1e30, undefined],
])('booked until %s and staying %s days more, the guest leaves on %s', (UseDateTo, days, day) => {
  // `UseDate` is set to quite another day, so counting from the arrival would fail.
  expect(leaveDateAfter(OrderDetailList.fromJson({ UseDate: '2024-02-20', UseDateTo }), days)).toBe(day)
})
