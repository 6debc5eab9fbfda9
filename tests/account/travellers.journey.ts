/*
 * Checks the saved travellers from both sides: the list with its form, and the picker through
 * which a booking takes one over. Input goes through `app`; what arrived is read from `sent` or
 * from the sandbox's `travellers`, and `papers` decides whether a scan can be read. Much of it
 * concerns what stays after a failure: the entries of a form, the rows of a list and the choice
 * made in it.
 */
import { hold, next, sent } from '../../sandbox/kit/controls'
import { papers } from '../../sandbox/ocr'
import { travellers } from '../../sandbox/travellers'
import { book, guest, openHotel, tapBook } from '../hotels/support'
import { openMine } from '../support/account'
import type { App } from '../support/App'
import { fakeCamera } from '../support/camera'
import { swipe } from '../support/fingers'
import { card, cards, holdCard } from '../support/saved'
import { expect, test, UNANSWERED } from '../support/test'
import { pickOnWheels } from '../support/wheels'

const QUESTION = '是否删除该常用联系人!'

const openForm = (app: App) => app.open('AddTheVisitorsPage', {}, { user: true })

async function submit(app: App, message: string) {
  await app.tap('提 交')
  await expect(app.toast).toHaveText(message)
}

async function pickDay(app: App, row: string, ...day: string[]) {
  // Where several buttons carry the name, the last one on the screen is meant. The parts of the
  // day go to the wheels in the order year, month, day.
  await app.button(row).last().tap()
  await pickOnWheels(app, ...day)
}

test('a traveller is refused for a wrong check digit, corrected, picked by another screen and deleted', async ({
  app,
}) => {
  await app.start({ user: true })
  await openMine(app, '常用信息')
  await expect(card(app, '林小满')).toHaveText(/林小满\(女\)手机号码138\*{3}8000身份证5105\*{11}828本人/)

  await app.tap('添加出游人')
  await submit(app, '中文姓名不能为空')
  await app.fill({ 中文姓名: '周远山' })
  await submit(app, '手机号不能为空')
  // A country code is refused, not cut off.
  await app.fill({ 手机号码: '+86 13700137000' })
  await submit(app, '手机号格式不正确')
  await app.fill({ 手机号码: '13700137000' })
  await submit(app, '请选择出生日期')
  await pickDay(app, '出生日期', '1990年', '3月', '7日')
  await submit(app, '请填写证件号码')
  // The check digit is wrong by one. The weighted sum of the first 17 digits is 226, which leaves
  // 6 when divided by 11, and 6 stands for the check digit 6, not 7.
  await app.fill({ 身份证号码: '510502199003071237' })
  await submit(app, '请填写正确的身份证号码')
  // All refusals so far came from the form itself; no request had gone out.
  expect(sent('UsualConnect/Insert')).toEqual([])

  await app.fill({ 身份证号码: '510502199003071236' })
  await app.button('国籍').tap()
  await app.tap('中国')
  // The service stores the traveller but its reply is lost. The form must still end in success,
  // and the list at the end of this journey shows that he was not stored twice.
  next('UsualConnect/Insert', { lose: true })
  await submit(app, '提交成功')
  await expect(card(app, '周远山')).toContainText('5105***********236')
  // Fields left empty are part of what is demanded: `toEqual` fails if one of the empty strings is
  // missing.
  expect(sent('UsualConnect/Insert')[0]!.data).toEqual({
    ui_uc_Name: '周远山',
    ui_uc_Phone: '13700137000',
    ui_uc_CertNo: '',
    ui_uc_Remark: '',
    EnFirstName: '',
    EnSecondName: '',
    Sex: '1',
    BornDate: '1990-03-07',
    Nation: '3337',
    IsSelf: '0',
    CertList: [{ CertType: '0', CertNo: '510502199003071236', ExpireDate: '' }],
  })

  await openHotel(app)
  await book(app, '高级大床房')
  await app.tap('选择常用游客')
  await app.radio('周远山').tap()
  await app.tap('确定')
  await expect(guest(app, 1).name).toHaveValue('周远山')
  // The list shows the number masked, but the booking has to receive it in full.
  await expect(guest(app, 1).certNo).toHaveValue('510502199003071236')

  await app.open('CommonInfoPage', {}, { user: true })
  await holdCard(app, '周远山', QUESTION)
  await app.tap('确定')
  // Three cards are left after one deletion; a second copy of the new traveller would be a fourth.
  await expect(cards(app)).toHaveText([/林小满/, /陈知行/, /苏晚晴/])
})

test('an edit survives a refusal and a lost connection, and sends back what was not touched', async ({ app }) => {
  await app.open('CommonInfoPage', {}, { user: true })
  await card(app, '陈知行').tap()
  await app.fill({ 手机号码: '15900001111' })
  await app.top.getByRole('switch').check()

  next('UsualConnect/Update', { refuse: '系统繁忙' })
  await submit(app, '系统繁忙')
  // Neither the refusal nor the lost connection may change the form, which is submitted three
  // times without another entry.
  next('UsualConnect/Update', { drop: true })
  await submit(app, UNANSWERED)
  await submit(app, '修改成功')

  await expect(card(app, '本人')).toContainText('159***1111')
  // Separates the first request from its repeats, so one comparison proves both that there were
  // three and that they were the same.
  const [first, ...again] = sent('UsualConnect/Update')
  expect(again).toEqual([first, first])
  // Just phone and switch were touched. Name, birthday and both certificates must go back as they
  // came, including the expiry date that just one of them has.
  expect(first!.data).toMatchObject({
    ui_uc_ID: '7002',
    EnFirstName: 'CHEN',
    BornDate: '1991-11-08',
    CertList: [
      { CertType: '9', CertNo: 'EB7654321', ExpireDate: '2033-02-14' },
      { CertType: '0', CertNo: '510104199111083518', ExpireDate: '' },
    ],
  })
})

test('a traveller who was sent in vain is there for another look, and does not become the next one', async ({
  app,
}) => {
  await app.open('CommonInfoPage', {}, { user: true })
  await app.tap('添加出游人')
  await app.fill({ 中文姓名: '周远山', 手机号码: '13700137000', 身份证号码: '510502199003071236' })
  await pickDay(app, '出生日期', '1990年', '3月', '7日')
  next('UsualConnect/Insert', { refuse: '系统繁忙' })
  await submit(app, '系统繁忙')
  await app.back()

  // The first two openings bring back what the service refused, the third is an empty form again,
  // with the hint in place of the date.
  for (const name of ['周远山', '周远山', '']) {
    await app.tap('添加出游人')
    await expect(app.field('中文姓名')).toHaveValue(name)
    await expect(app.button('出生日期')).toContainText(name ? '1990-03-07' : '与证件保持一致')
    await app.back()
  }
})

test('certificates are added, changed and removed, each type once', async ({ app }) => {
  // Two failures are needed: the form's own request on opening takes the first, the tap on the
  // button the second.
  next('GetUserCardTypeEnumList', { drop: true })
  next('GetUserCardTypeEnumList', { drop: true })
  await openForm(app)
  // Waits for the form's request, so that the tap below makes one of its own instead of joining
  // it.
  await expect.poll(() => sent('GetUserCardTypeEnumList')).toHaveLength(1)
  await app.fill({ 身份证号码: '510502199003071236' })
  await app.tap('添加证件类型')
  await expect(app.toast).toHaveText('暂无数据选择')

  await app.tap('添加证件类型')
  await expect(app.text('请选择证件类型')).toBeVisible()
  // A type that is already there is refused, and the list stays open for the next choice.
  await app.tap('身份证')
  await expect(app.toast).toHaveText('您已添加该证件类型')
  await app.tap('护照')
  await app.fill({ 护照号码: 'T0001' })
  // 2040 is a leap year, so the wheels have to offer the 29th of February.
  await pickDay(app, '证件有效期', '2040年', '2月', '29日')

  // Changing the type of a certificate keeps its number and its expiry date.
  await app.tap('护照')
  await app.tap('台胞证')
  await app.tap('删除身份证')
  await expect(app.field('身份证号码')).toBeHidden()
  await expect(app.field('台胞证号码')).toHaveValue('T0001')
  await expect(app.button('证件有效期')).toContainText('2040-02-29')
  // The last certificate left cannot be removed.
  await expect(app.button('删除')).toBeHidden()
})

test('a tap that must wait for the certificate types shows that it does', async ({ app }) => {
  // Both the form's request and the one made by the tap are held, so the tap has nothing to show
  // until both are answered.
  const answers = [hold('GetUserCardTypeEnumList'), hold('GetUserCardTypeEnumList')]
  await openForm(app)
  await app.tap('添加证件类型')
  await expect(app.loading).toBeVisible()
  for (const answer of answers) answer()
  await expect(app.text('请选择证件类型')).toBeVisible()
})

test.describe('with a camera', () => {
  test.use({ permissions: ['camera'] })

  async function scan(app: App, button: string) {
    await app.tap(button)
    await app.button('拍照').tap()
  }

  test('an ID card and then a passport fill the form, and neither takes the place of the other', async ({ app }) => {
    await fakeCamera(app.page)
    await openForm(app)
    // Entered by hand before the scans, to show that an unreadable card leaves it alone and a
    // readable one replaces it.
    await app.fill({ 中文姓名: '小周', 手机号码: '13700137000' })
    await app.radio('女').tap()

    papers.readable = false
    await scan(app, '识别身份证')
    await expect(app.toast).toHaveText('身份证正面验证失败，请重新拍摄！')
    await expect(app.field('中文姓名')).toHaveValue('小周')

    // Has to be set back, or the following scans would fail as well.
    papers.readable = true
    await scan(app, '识别身份证')
    await expect(app.field('中文姓名')).toHaveValue('周远山')
    await scan(app, '识别护照')
    await expect(app.field('英文名')).toHaveValue('YUANSHAN')
    await submit(app, '添加成功')

    expect(await app.result()).toBe(true)
    // Sex is '1' although 女 was chosen, so the card's value has won. Two certificates show that
    // the passport was added beside the ID card.
    expect(travellers.at(-1)).toMatchObject({
      EnFirstName: 'ZHOU',
      Sex: '1',
      BornDate: '1990-03-07',
      CertList: [
        { CertType: '0', CertNo: '510502199003071236' },
        { CertType: '9', CertNo: 'EA1234567' },
      ],
    })
  })
})

async function openPicker(app: App) {
  await openHotel(app)
  await tapBook(app, '高级大床房')
  await app.tap('选择常用游客')
}

test('a single choice stays with its person when the list changes, and goes with them', async ({ app }) => {
  async function remove(name: string) {
    await app.tap(`修改${name}`)
    await app.tap('删除')
    await app.tap('确定')
    await expect(app.text('选择出游人')).toBeVisible()
    await expect(app.radio(name)).toBeHidden()
  }

  // The first loading fails, so the picker has to offer another try before there are rows to
  // choose from.
  next('UsualConnect/Select', { drop: true })
  await openPicker(app)
  await app.tap('重试')
  // The second choice replaces the first, and tapping the chosen row again does not clear it.
  for (const name of ['苏晚晴', '陈知行', '陈知行']) await app.radio(name).tap()
  // Removing the first row moves the others up. A choice kept by position would now point to
  // somebody else.
  await remove('林小满')
  await expect(app.top.getByRole('radio', { checked: true })).toHaveText([/陈知行/])

  // With the chosen person gone nobody is chosen, not whoever takes the empty place.
  await remove('陈知行')
  await app.tap('确定')
  await expect(app.toast).toHaveText('请选择出游人!')
})

test('the last traveller leaves a picker also where the service refuses to list none', async ({ app }) => {
  // Keeps just the first traveller, so that deleting this one empties the list.
  travellers.splice(1)
  await openPicker(app)
  await app.tap('修改林小满')
  await app.tap('删除')
  // Refusals for two requests are lined up, so a second try at loading would meet the same answer
  // as the first. The picker has to read it as an empty list.
  for (let time = 0; time < 2; time++) next('UsualConnect/Select', { refuse: '暂无数据' })
  await app.tap('确定')
  await expect(app.text('暂无出游人，请单击右上角添加')).toBeVisible()
})

test('the picker does not pass its old rows off as the changed ones', async ({ app }) => {
  await openPicker(app)
  await app.radio('林小满').tap()
  await app.tap('修改林小满')
  // A final X stands for a check value of ten and has to be accepted.
  await app.fill({ 身份证号码: '11010519491231002X' })
  // The change is saved but the reloading fails. The picker then has to offer another try instead
  // of showing the rows from before.
  next('UsualConnect/Select', { drop: true })
  await submit(app, '修改成功')
  await app.tap('重试')
  // The choice made before the change must outlast both the failed and the repeated loading.
  await expect(app.radio('林小满')).toBeChecked()
  await app.tap('确定')
  await expect(guest(app, 1).certNo).toHaveValue('11010519491231002X')
})

test('each tab of the common information loads once, and a swipe leads to the other', async ({ app }) => {
  await app.open('CommonInfoPage', {}, { user: true })
  await expect(cards(app)).toHaveCount(3)
  // The addresses belong to the other tab, which has not been shown yet.
  expect(sent('Receiving/Select')).toEqual([])
  await swipe(app, [
    [300, 150],
    [80, 150],
  ])
  await expect(card(app, '默认')).toBeVisible()
  await app.tab('常用联系人').tap()
  await expect(cards(app)).toHaveCount(3)
  // Going back to the first tab shows its rows without asking the service again.
  expect(sent('UsualConnect/Select')).toHaveLength(1)
})
