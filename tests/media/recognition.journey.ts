import { next, sent } from '../../sandbox/kit/controls'
import { papers } from '../../sandbox/ocr'
import type { App } from '../support/App'
import { aPhoto, lookAt, pickFile } from '../support/files'
import { expect, test } from '../support/test'

async function recognise(app: App, paper: string, photo = {}) {
  await pickFile(app.page, await aPhoto(app.page, photo), () => app.tap(paper))
  const answer = (await app.field('answer').filter({ hasText: /./ }).textContent())!
  return answer === 'none' ? undefined : JSON.parse(answer)
}

test.beforeEach(({ app }) => app.open('MediaBench'))

test('an ID card reaches the cloud shrunk and unturned, and its fields are read', async ({ app, page }) => {
  delete papers.front.民族
  const card = await recognise(app, '身份证', { width: 2400, height: 1800 })
  expect(card).toMatchObject({ name: '周远山', number: papers.front.公民身份号码, birthDate: '1990-03-07', nation: '' })
  const picture = await lookAt(page, `data:image/jpeg;base64,${sent('v1/idcard')[0]!.image}`)
  expect(picture).toEqual({ width: 1920, height: 1440, corners: ['r', 'b', 'r', 'b'] })
})

test('a picture that stays too heavy is shrunk until it fits the limit', async ({ app }) => {
  const bytes = await recognise(app, '压到20KB', { width: 800, height: 600, grainy: true })
  expect(bytes).toBeLessThanOrEqual(20_000)
  expect(bytes).toBeGreaterThan(5000)
})

test('a passport is read, without a birth date that is none', async ({ app }) => {
  expect(await recognise(app, '护照')).toMatchObject({ latinName: 'ZHOU,YUANSHAN', birthDate: '1990-03-07' })
  papers.passport.生日 = '19901307'
  expect(await recognise(app, '护照')).toMatchObject({ number: 'EA1234567', birthDate: '' })
})

for (const [what, arrange, paper, name] of [
  ['an unreadable card', () => (papers.readable = false), '身份证', '身份证正面'],
  ['an unreadable passport', () => (papers.readable = false), '护照', '护照'],
  ['a refused token', () => next('2.0/token', { status: 401 }), '身份证', '身份证正面'],
  ['a lost connection', () => next('v1/passport', { drop: true }), '护照', '护照'],
] as const)
  test(`${what} asks for a new photo`, async ({ app }) => {
    arrange()
    expect(await recognise(app, paper)).toBeUndefined()
    await expect(app.toast).toHaveText(`${name}验证失败，请重新拍摄！`)
  })
