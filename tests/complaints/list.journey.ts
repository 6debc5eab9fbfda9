/*
 * Checks the list of past complaints: recovery, paging, the empty state, and the sandbox's own
 * serving of voice notes, on which playback depends.
 */
import { next, sent } from '../../sandbox/kit/controls'
import { expect, test } from '../support/test'
import { exposeSpeaker } from '../support/voice'

test('the list recovers from a lost connection and pages to its end', async ({ app }) => {
  next('api/GetBillList', { drop: true })
  await app.open('MyComplaintsPage', { id: '1001' }, { user: true })
  await app.tap('重试')
  await app.expectRows(20)
  await app.scrollToEnd()
  await app.expectRows(23)
  // Page 1 is asked for twice, once lost and once on retry; page 2 then brings the last 3 of the
  // 23 rows.
  expect(sent('api/GetBillList').map(({ Page }) => Page)).toEqual([1, 1, 2])
})

test('a listing without complaints says so', async ({ app }) => {
  await app.open('MyComplaintsPage', { id: '1003' }, { user: true })
  await expect(app.text('暂无相关数据')).toBeVisible()
})

test('a stored voice note is served whole or by range, and plays', async ({ app, page, request }) => {
  // A WAV header of 44 bytes and three seconds at 8000 bytes each, which matches the duration read
  // at the end.
  const size = 44 + 3 * 8000
  // Range ends are inclusive, so 0-1 is two bytes. A negative range counts from the end, an end
  // beyond the file is cut to its last byte, and a start at the size itself is refused with 416.
  for (const [range, status, contentRange, length] of [
    ['', 200, undefined, size],
    ['bytes=0-1', 206, `bytes 0-1/${size}`, 2],
    ['bytes=44-', 206, `bytes 44-${size - 1}/${size}`, size - 44],
    ['bytes=-10', 206, `bytes ${size - 10}-${size - 1}/${size}`, 10],
    ['bytes=0-999999', 206, `bytes 0-${size - 1}/${size}`, size],
    [`bytes=${size}-`, 416, `bytes */${size}`, 0],
  ] as const) {
    const reply = await request.get('/sandbox/sounds/3.wav', { headers: range ? { range } : {} })
    const answered = [reply.status(), reply.headers()['content-range'], (await reply.body()).length]
    // The range is passed as the message, so a failure names its case.
    expect(answered, range).toEqual([status, contentRange, length])
  }

  await exposeSpeaker(page)
  await app.open('MyComplaintsPage', { id: '1001' }, { user: true })
  await app.button(/排队检票/).tap()
  await app.tap('播放音频1')
  await expect.poll(() => page.evaluate('speaker.duration')).toBe(3)
})
