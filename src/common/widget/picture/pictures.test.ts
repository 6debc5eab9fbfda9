/*
 * Holds the compression open by hand and checks that the app is busy until it ends, both for a
 * plain picture and for a side of the ID card. The file chooser and the phone's picture functions
 * are mocked, so only `finish` decides when the wait is over.
 */
import { expect, test, vi } from 'vitest'
import { stack } from '../../navigation/entries'
import { actFor } from '../../navigation/flow'
import { isBusy, showFirst } from '../../navigation/stack'
import { useCardSide } from '../idCard/useCardSide'
import { getImagePicker } from './pictures'

const photo = new File([], 'photo.jpg', { type: 'image/jpeg' })
/**
 * Hoisted because `vi.mock` factories run before this module's ordinary constants are set.
 */
const shrinking = vi.hoisted(() => vi.fn<() => Promise<File | undefined>>())

vi.mock('../../phone/chooseFile', () => ({ chooseFile: async () => photo }))
vi.mock('../../phone/compress', () => ({
  readPicture: async () => ({}),
  compressIdCard: shrinking,
  getCompressImage: shrinking,
}))

test.each([
  ['a picture', () => getImagePicker(true)],
  ['a side of the ID card', () => useCardSide('front', { take: async () => photo, isComplete: Boolean }).choose()],
])('no form is sent while %s is being made smaller', async (_, choose) => {
  let finish!: () => void
  shrinking.mockReturnValue(new Promise((answer) => (finish = () => answer(undefined))))
  showFirst({})
  const chosen = actFor<unknown>(stack[0]!.owner, choose)
  // Until compression has begun, a busy app would prove nothing about it.
  await vi.waitFor(() => expect(shrinking).toHaveBeenCalled())
  expect(isBusy()).toBe(true)

  finish()
  await chosen
  expect(isBusy()).toBe(false)
})
