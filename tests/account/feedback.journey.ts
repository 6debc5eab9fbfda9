import { next, sent } from '../../sandbox/kit/controls'
import { expect, test } from '../support/test'

test('feedback survives a refusal and a lost connection, and is sent as it stands', async ({ app }) => {
  await app.open('FeedbackPage', {}, { user: true })
  await app.tap('发送')
  await expect(app.toast).toHaveText('反馈内容不能为空')

  await app.fill({ 我们期待您的宝贵意见: '希望增加夜游线路' })
  next('CustomerFeedBack/Insert', { refuse: '提交过于频繁' })
  await app.tap('发送')
  await expect(app.toast).toHaveText('提交过于频繁')
  next('CustomerFeedBack/Insert', { drop: true })
  await app.tap('发送')
  await expect(app.toast).toHaveText('请求失败')
  await app.tap('发送')

  await expect(app.toast).toHaveText('感谢您的反馈')
  await expect(app.screens).toHaveCount(1)
  expect(sent('CustomerFeedBack/Insert').map(({ data }) => data.sos_cfb_Content)).toEqual(
    Array(3).fill('希望增加夜游线路'),
  )
})
