/*
 * Lets a resident report repairs and file complaints with photos, and checks what the service
 * received. Its main concern is doubt: a request may fail, or succeed with its reply lost, and the
 * app has to tell the two apart by looking at the list. next queues such mishaps and hold delays a
 * reply, both before the tap that triggers the request. sent holds the submitted forms, and
 * uploads, keyed by address, the stored photos.
 */
import { uploads } from '../../sandbox/files'
import { hold, next, sent } from '../../sandbox/kit/controls'
import { playOtherSide } from '../../sandbox/kit/otherSide'
import { logIn, openMine } from '../support/account'
import type { App } from '../support/App'
import { aPhoto, pickFile } from '../support/files'
import { pullDown } from '../support/fingers'
import { expect, test } from '../support/test'
import { cards, openAtCompany } from './support'

const REPORT = 'Api/ReportRepairAdd'
const UPLOAD = 'OSSFile/PostToQingluoyi'
const COMPLAINT = 'Api/ComplaintAdd'

async function goToRepairs(app: App) {
  await app.tab('首页').tap()
  await app.tap('全部')
  await expect(app.text('全部应用')).toBeVisible()
  await app.tap('物业')
  await app.tap('江城和家物业')
  await app.tap('报事报修')
}

test('a guest logs in, reports a repair and sees it finished', async ({ app }) => {
  await app.start()
  await goToRepairs(app)
  await expect(app.toast).toHaveText('请先登录！')
  // Waits for each count before going back again, so that no tap hits a screen that is just
  // closing.
  for (const screens of [3, 2, 1]) {
    await app.tap('返回')
    await expect(app.screens).toHaveCount(screens)
  }
  await openMine(app, '登录')
  await logIn(app)
  await goToRepairs(app)
  await app.expectRows(15)
  await app.scrollToEnd()
  await app.expectRows(17)

  await app.tap('新增')
  const typed = { 联系人: '周先生', 类型电话: '0830-3190000', 报备内容: '电梯按钮失灵', 地址: ' 3栋 ' }
  // Each round submits first and fills one field afterwards, so the order of the keys in typed is
  // the order in which the form must complain.
  for (const [label, text] of Object.entries(typed)) {
    await app.tap('提交')
    await expect(app.toast).toHaveText(`${label}不能为空!`)
    await app.fill({ [label]: text })
  }
  await app.tap('公共区域')
  await app.tap('提交')
  const report = cards(app).filter({ hasText: '电梯按钮失灵' })
  await expect(report).toHaveText(/周先生.*公共区域.*待处理.*完成时间--备注--/)
  // The list had been scrolled to its end, so this shows that it returned to the new report.
  await expect(report).toBeInViewport()
  // One entry in all: the submissions that were turned down sent nothing. The address keeps its
  // outer spaces, so input goes out as typed.
  expect(sent(REPORT)).toEqual([
    {
      Type: 2,
      TradeId: '9001',
      Contact: '周先生',
      ContactPhone: '0830-3190000',
      Contents: '电梯按钮失灵',
      Address: ' 3栋 ',
      Remark: '',
      isSaas: true,
      UserType: 1,
      UserId: '',
      token: expect.any(String),
      Token: '',
    },
  ])

  // It takes two turns of the other side to get from 待处理 to 已完成; the page learns of it by being
  // pulled down.
  playOtherSide()
  playOtherSide()
  await pullDown(app)
  await expect(report).toContainText('已完成')
})

test('a complaint goes with the photos that were left, and they open in the gallery', async ({ app, page }) => {
  await openAtCompany(app, 'SuggestPage')
  await app.tap('新增')
  await app.tap('提交')
  await expect(app.toast).toHaveText('标题不能为空!')
  await app.fill({ 标题: '楼道堆物', 内容: '二楼堆满了纸箱' })
  for (const name of ['a.jpg', 'b.jpg', 'c.jpg']) {
    await app.tap('上传')
    await pickFile(page, { ...(await aPhoto(page)), name }, () => app.tap('从相册选择图片'))
  }
  // Waits for the third photo, so that the deletion meets the complete row.
  await expect(app.button('查看图片3')).toBeAttached()
  await app.tap('删除图片2')
  await app.tap('提交')

  await expect(cards(app).first()).toHaveText(/楼道堆物反馈内容二楼堆满了纸箱/)
  // The form carries addresses, and uploads translates them back to file names: without the second
  // of three, a.jpg and c.jpg remain, in that order.
  expect(sent(COMPLAINT)[0]!.ResourceList.map(({ Url }: { Url: string }) => uploads[Url]!.name)).toEqual([
    'a.jpg',
    'c.jpg',
  ])
  await app.tap('查看图片2')
  // c.jpg has moved up to second place, and the gallery counts two photos.
  await expect(app.text('2 / 2')).toBeVisible()
})

test('a complaint waits for its photo, and does not go without one that failed', async ({ app, page }) => {
  await openAtCompany(app, 'AddSuggestPage')
  await app.fill({ 标题: '楼道堆物', 内容: '二楼堆满了纸箱' })
  // Queued twice, so that a second attempt at the upload fails as well.
  next(UPLOAD, { drop: true })
  next(UPLOAD, { drop: true })
  await app.tap('上传')
  await pickFile(page, await aPhoto(page), () => app.tap('从相册选择图片'))
  await expect(app.button('上传失败，点击重试')).toBeVisible()
  await app.tap('提交')
  await expect(app.toast).toHaveText('图片上传失败，请重试或删除后提交')

  const release = hold(UPLOAD)
  await app.tap('上传失败，点击重试')
  // Submitted while the upload is held: the form must neither go without the photo nor refuse, but
  // wait and send itself after the release.
  await app.tap('提交')
  await expect(app.loading).toHaveText('上传中...')
  release()
  await expect(app.screens).toHaveCount(1)
  // An array in toMatchObject must fit in length too, so the submission with the failed photo sent
  // no complaint.
  expect(sent(COMPLAINT)).toMatchObject([{ ResourceList: [{ Url: Object.keys(uploads)[0] }] }])
})

test('a complaint whose reply is lost stands once in the list, and only if it did go through', async ({
  app,
  page,
}) => {
  await openAtCompany(app, 'SuggestPage')
  async function complain(title: string) {
    await app.tap('新增')
    await app.fill({ 标题: title, 内容: '十一点还在打钻' })
  }
  await complain('夜间施工')
  // The complaint is filed and only its reply is lost, so the app must report success, and the
  // list grows from two to three.
  next(COMPLAINT, { lose: true })
  await app.tap('提交')
  await expect(app.toast).toHaveText('提交成功')
  await expect(cards(app)).toHaveCount(3)

  // It reads like the one before.
  await complain('又是夜间施工')
  await app.tap('上传')
  await pickFile(page, await aPhoto(page), () => app.tap('从相册选择图片'))
  // This one never arrives. Its title contains the earlier one and its text is the same, so a
  // loose comparison with the list would wrongly take it for filed.
  next(COMPLAINT, { drop: true })
  await app.tap('提交')
  await expect(app.toast).toHaveText('请求失败')
  await app.back()
  await expect(cards(app)).toHaveCount(3)

  await app.tap('新增')
  // The failed complaint is kept as a draft, photo included, and is cleared only after it has gone
  // through.
  await expect(app.field('标题')).toHaveValue('又是夜间施工')
  await app.tap('提交')
  await expect(cards(app).first()).toContainText('又是夜间施工')
  expect(sent(COMPLAINT).at(-1)!.ResourceList).toHaveLength(1)
  await app.tap('新增')
  await expect(app.field('标题')).toHaveValue('')
})

test('where even the list fails, a form in doubt stays, and what went through is not filed again', async ({ app }) => {
  await openAtCompany(app, 'SuggestPage')
  await app.tap('新增')
  await app.fill({ 标题: '夜间施工', 内容: '十一点还在打钻' })
  // Opening the form requests the list as well. Waiting for that second request makes sure that
  // the refusal below hits the check after the submission.
  await expect.poll(() => sent('Api/ComplaintList')).toHaveLength(2)
  next(COMPLAINT, { lose: true })
  next('Api/ComplaintList', { refuse: '系统繁忙' })
  await app.tap('提交')
  await expect(app.toast).toHaveText('请求失败，请返回查看是否已提交')
  await expect(app.field('内容')).toHaveValue('十一点还在打钻')
  await app.tap('提交')
  await expect(cards(app).first()).toContainText('夜间施工')
  // The second submission finds the first in the list and files nothing, so there are three cards
  // and not four.
  await expect(cards(app)).toHaveCount(3)
})
