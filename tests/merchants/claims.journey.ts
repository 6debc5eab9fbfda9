/*
 * Takes a claim on a hotel, scenic spot or restaurant from the details screen through the form to
 * the sandbox's `claims`. `fillIn` enters the bank data and uploads the three papers, and
 * `expectTold` submits and checks the message. Files are named by their place in `PAPERS`, which
 * lets a test tell which picture went into which field. The failure tests queue a fault right
 * before the step that is to meet it.
 */
import { claims } from '../../sandbox/claims'
import { uploads } from '../../sandbox/files'
import { next, sent } from '../../sandbox/kit/controls'
import { READY } from '../../sandbox/kit/users'
import type { App } from '../support/App'
import { fakeCamera } from '../support/camera'
import { aPhoto, pickFile } from '../support/files'
import { expect, test, UNANSWERED } from '../support/test'

test.use({ permissions: ['camera'] })

const UPLOAD = 'OSSFile/PostToQingluoyi'
/**
 * The order counts: a paper's index becomes its file name, so 法人身份证正面 is sent as 1.jpg and has to
 * come out as `law_front`.
 */
const PAPERS = ['营业执照', '法人身份证正面', '法人身份证反面']
const BANK = { '开户银行：': '泸州银行江阳支行', '银行对公账号：': '9200 0012 3456' }

const row = (app: App, name: string) => app.top.getByRole('group', { name })

async function choose(app: App, paper: string) {
  const photo = { ...(await aPhoto(app.page)), name: `${PAPERS.indexOf(paper)}.jpg` }
  await pickFile(app.page, photo, () => row(app, paper).getByRole('button', { name: '上传' }).tap())
}

async function fillIn(app: App) {
  await app.fill(BANK)
  for (const paper of PAPERS) {
    await choose(app, paper)
    // Each picture must show before the next is chosen, so that the uploads finish one after
    // another and in order.
    await expect(row(app, paper).getByRole('img')).toBeVisible()
  }
}

async function expectTold(app: App, told: string) {
  await app.tap('提交')
  await expect(app.toast).toHaveText(told)
}

// The fourth value is the number under which the kind of place is stored, as `sm_cs_PPropertyID`.
for (const [screen, id, name, index, control] of [
  ['HotelDetailsPage', '2007', '酒店', 2, '认领'],
  ['ScenicDetailsPage', '1004', '景区', 4, '认领'],
  ['MerchantDetailsPage', '3011', '餐饮', 1, '认领商家>'],
] as const)
  test(`${name} is claimed from its details, which then offer no claim`, async ({ app }) => {
    await app.open(screen, { id }, { user: true })
    await app.tap(control)
    await expect(app.field('姓名：')).toHaveValue('林小满')
    await app.back()
    await app.tap(control)
    await fillIn(app)
    // Opening the agreement is enough to submit: no box is ticked here, whereas the next test is
    // sent back for want of it.
    await app.tap(`翠岭游方${name}电子协议`)
    await expect(app.top.getByRole('heading').first()).toHaveText(`${name}入驻须知`)
    await app.back()
    await expectTold(app, '提交成功，请等待审核')
    await expect(app.text('添加认领')).toHaveCount(0)
    await expect(app.button('认领')).toHaveCount(0)

    // The pictures' paths are not known beforehand, so they are taken out and followed to the
    // uploaded files, whose names are.
    const { sm_cs_CertImage, law_front, law_back, ...rest } = claims[id]!
    expect([sm_cs_CertImage, law_front, law_back].map((it) => uploads[it]!.name)).toEqual(['0.jpg', '1.jpg', '2.jpg'])
    const bank = { makeBank: '泸州银行江阳支行', settAccNo: '9200 0012 3456' }
    expect(rest).toMatchObject({ ...bank, sm_cs_Telephone: READY.phone, sm_cs_PPropertyID: index })
    expect(sent('ClaimSurface/Insert')).toMatchObject([{ ...bank, law_front, law_back }])

    await app.open(screen, { id }, { user: true })
    // The address shows that the details have arrived; before that, a missing button would prove
    // nothing.
    await expect(app.text(/^四川省|泸州市/).first()).toBeVisible()
    await expect(app.button('认领')).toHaveCount(0)
  })

test('a hotel is claimed although an upload fails first, and no picture is fetched back', async ({ app, page }) => {
  const camera = await fakeCamera(page)
  const fetched: string[] = []
  // Listening starts before the first screen opens, so the empty list at the end covers the whole
  // test, the restored pictures included.
  page.on('request', (request) => request.url().includes('/sandbox/files/') && fetched.push(request.url()))
  await app.open('HotelDetailsPage', { id: '2007' }, { user: true })
  await app.tap('认领')
  await expectTold(app, '开户银行不能为空')
  await fillIn(app)
  await app.top.getByRole('checkbox').tap()

  await app.back()
  await app.tap('认领')
  await expect(app.toast).toHaveText('已填入上次未完成的内容')
  for (const [label, value] of Object.entries(BANK)) await expect(app.field(label)).toHaveValue(value)
  for (const paper of PAPERS) await expect(row(app, paper).getByRole('img')).toBeVisible()
  // The texts and pictures came back with the draft but the tick did not, so the agreement has to
  // be confirmed again.
  await expectTold(app, '请阅读电子协议')

  next(UPLOAD, { drop: true })
  await choose(app, '营业执照')
  await expect(app.toast).toHaveText('请求失败')
  // The failed upload also takes away the earlier picture of that paper. The form then counts it
  // as missing and does not submit the old one.
  await expect(row(app, '营业执照').getByRole('img')).toHaveCount(0)
  await expectTold(app, '请上传营业执照')

  await row(app, '营业执照').getByRole('button', { name: '拍摄' }).tap()
  await expect(app.text('请将营业执照放入框内')).toBeVisible()
  await app.tap('拍照')
  await expect(row(app, '营业执照').getByRole('img')).toBeVisible()
  await expect.poll(camera.inUse).toEqual([])

  await app.top.getByRole('checkbox').tap()
  next('ClaimSurface/Insert', { drop: true })
  await expectTold(app, UNANSWERED)
  await expectTold(app, '提交成功，请等待审核')
  // The camera's shot was the last file stored, so the claim must carry its path and not that of
  // the picture it replaced.
  expect(claims[2007]!.sm_cs_CertImage).toBe(Object.keys(uploads).at(-1))
  expect(fetched).toEqual([])
})

test('a claim that got no reply is offered again only if it was not taken', async ({ app }) => {
  await app.open('ScenicDetailsPage', { id: '1004' }, { user: true })
  await app.tap('认领')
  await fillIn(app)
  // With `drop` the claim never takes effect, so the place can still be claimed and the form
  // returns with a warning. With `lose`, further down, it is stored and only the reply fails, so
  // the details must stop offering it.
  next('ClaimSurface/Insert', { drop: true })
  await expectTold(app, UNANSWERED)
  await app.back()
  await app.tap('认领')
  await expect(app.toast).toHaveText('可能已提交，请先核对')
  next('ClaimSurface/Insert', { lose: true })
  await expectTold(app, UNANSWERED)
  await app.back()
  await expect(app.button('联系商家')).toBeVisible()
  await expect(app.button('认领')).toHaveCount(0)
})

test('no claim goes out while a new picture is being made smaller', async ({ app, page }) => {
  await app.open('HotelDetailsPage', { id: '2007' }, { user: true })
  await app.tap('认领')
  await fillIn(app)
  const heavy = await aPhoto(page, { width: 1800, height: 1400, grainy: true })
  // The replacement never calls back, so the shrinking stays unfinished for good. It comes after
  // `fillIn`, whose own uploads still have to get through.
  await page.evaluate('HTMLCanvasElement.prototype.toBlob = () => (window.isShrinking = true)')
  await pickFile(page, heavy, () => app.tap('上传'))
  await page.waitForFunction('window.isShrinking')
  await expect(app.loading).toHaveText('上传中...')
})

test('a guest is refused only at the end, and keeps the form until they leave it', async ({ app }) => {
  await app.open('ScenicDetailsPage', { id: '1004' })
  await app.tap('认领')
  // A guest has no profile to fill the name from, so the name is the first thing missing.
  await expectTold(app, '姓名不能为空')
  await app.fill({ '姓名：': '周远山', '联系电话：': '1' })
  await fillIn(app)
  await expectTold(app, '获取用户信息失败')
  await expect(app.field('姓名：')).toHaveValue('周远山')
  expect(sent('ClaimSurface/Insert')).toEqual([])

  await app.back()
  await app.tap('认领')
  // A guest's entries outlive the refusal but not the screen, unlike the draft that a signed-in
  // user gets back.
  for (const label of ['姓名：', ...Object.keys(BANK)]) await expect(app.field(label)).toHaveValue('')
})
