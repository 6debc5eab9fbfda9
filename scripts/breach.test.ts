/*
 * Pins down which imports `breach` refuses, with one table for plain imports and one for those on
 * demand.
 */
import { expect, test } from 'vitest'
import { breach } from './breach'

// Relative paths are resolved first: `../../order/utils/goHttp` becomes
// `src/module/order/utils/goHttp`, which lies behind another module's door.
test.each([
  ['src/module/my/page/A.vue', '@/module/order', false],
  ['src/module/my/page/A.vue', '../utils/goHttp', false],
  ['src/module/my/page/A.vue', '@vant/touch-emulator', false],
  ['src/module/my/page/A.vue', '@/module/order/page/OrderPage.vue', true],
  ['src/module/my/page/A.vue', '../../order/utils/goHttp', true],
  ['src/common/http/request.ts', '@/module/my', true],
  ['src/common/http/request.ts', '../../../sandbox/account', true],
  ['src/common/http/request.ts', '../phone/send', false],
  ['src/common/phone/send.ts', '../http/request', true],
  ['src/common/phone/send.ts', '../widget/BottomSheet.vue', true],
  ['src/common/utils/form.ts', '@/common/page', true],
])('%s importing %s is refused: %s', (file, path, refused) => {
  // Checks only whether a rule is broken, not which one, so the messages can be reworded freely.
  expect(breach(file, path) !== undefined).toBe(refused)
})

// The same hotel page is allowed from `navigation/screens.ts` and refused from another module's
// page.
test.each([
  ['src/common/navigation/screens.ts', '@/module/hotel/page/HotelListPage.vue', false],
  ['src/common/page/session.ts', '@/module/my/page/LoginPage.vue', true],
  ['src/module/home/page/A.vue', '@/module/hotel/page/HotelListPage.vue', true],
])('%s importing %s on demand is refused: %s', (file, path, refused) => {
  expect(breach(file, path, true) !== undefined).toBe(refused)
})
