/*
 * Checks that on iOS the door lock ends in a message, before Bluetooth is touched.
 */
import { useBluetooth } from '@/common/phone/bluetooth/useBluetooth'
import { shownToast } from '@/common/utils/toast'
import { expect, test, vi } from 'vitest'
import { useDoorLock } from './useDoorLock'

vi.mock('@/common/phone/platform', () => ({ isNative: true, platform: 'ios' }))
vi.mock('@/common/phone/bluetooth/useBluetooth')

test('a guest with an iPhone is sent to the front desk at once, and asked for no Bluetooth', async () => {
  // Both values are given, so the message cannot come from a room without a lock.
  await useDoorLock(async () => ({ param5: 'C4:7C:8D:6A:82:06', param6: 'A5 01 82 06 5A' }))()
  expect(shownToast.value?.text).toBe('苹果手机无法打开门锁，请联系前台')
  expect(useBluetooth).not.toHaveBeenCalled()
})
