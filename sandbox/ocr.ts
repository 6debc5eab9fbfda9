/*
 * Answers four cloud recognition routes: a token, an ID card, a face comparison and a passport.
 * The token route hands out a value drawn once when the module loads, and the other three pass
 * their call to `faultOf`, which wants that value back along with a plausible picture. What they
 * then report comes from `papers`, whatever the picture shows.
 */
import { randomUUID } from 'node:crypto'
import { route, type Call } from './kit/route'
import { state } from './kit/state'

/** What the cloud reads from any picture. A test changes a caption, deletes one, or sets `readable` to false. */
export const papers = state(() => ({
  readable: true,
  /** What the next comparisons of a face come to; after them, a good likeness. */
  likenesses: [] as (number | 'no face')[],
  front: {
    姓名: '周远山',
    性别: '男',
    民族: '汉',
    出生: '19900307',
    住址: '四川省泸州市江阳区江阳中路18号2栋1单元502号',
    公民身份号码: '510502199003071236',
  } as Record<string, string>,
  back: { 签发机关: '泸州市公安局江阳区分局', 签发日期: '20200512', 失效日期: '20400512' } as Record<string, string>,
  passport: {
    护照号码: 'EA1234567',
    姓名: '周远山',
    姓名拼音: 'ZHOU,YUANSHAN',
    生日: '19900307',
    性别: '男/M',
  } as Record<string, string>,
}))

const accessToken = randomUUID()

route('ocr/oauth/2.0/token', ({ query }) =>
  query.get('grant_type') === 'client_credentials' && query.has('client_id') && query.has('client_secret')
    ? { access_token: accessToken, expires_in: 2_592_000 }
    : { error: 'invalid_client', error_description: 'Client authentication failed' },
)

route('ocr/rest/2.0/ocr/v1/idcard', (call) => {
  const side = call.body.id_card_side
  if (side !== 'front' && side !== 'back') return { error_code: 216100, error_msg: 'invalid param' }
  // A fault in the call still comes first. Otherwise the answer has no captions and a
  // `words_result_num` of 0.
  if (!papers.readable) return faultOf(call) ?? { image_status: 'non_idcard', ...wordsOf({}) }
  const photo = side === 'front' && call.body.detect_photo === 'true' ? btoa('a portrait') : undefined
  return faultOf(call) ?? { image_status: 'normal', photo, ...wordsOf(side === 'front' ? papers.front : papers.back) }
})

route('ocr/rest/2.0/face/v3/match', (call) => {
  const [live, portrait] = Array.isArray(call.body) ? call.body : []
  if (live?.face_type !== 'LIVE' || portrait?.face_type !== 'IDCARD')
    return { error_code: 222001, error_msg: 'param error' }
  // With 80 and 'no face' queued, three calls come to 80, to error 222202 and to 93.5.
  const score = papers.likenesses.shift() ?? 93.5
  const verdict =
    score === 'no face'
      ? { error_code: 222202, error_msg: 'pic not has face', result: null }
      : { error_code: 0, error_msg: 'SUCCESS', result: { score } }
  // `faultOf` looks at one picture in `body`, so each of the two takes the place of the array in
  // turn, the live one first.
  return faultOf({ ...call, body: live }) ?? faultOf({ ...call, body: portrait }) ?? verdict
})

route(
  'ocr/rest/2.0/ocr/v1/passport',
  (call) =>
    faultOf(call) ??
    (papers.readable ? wordsOf(papers.passport) : { error_code: 282103, error_msg: 'target recognize error' }),
)

/**
 * Gives undefined when nothing is wrong, so that callers can go on with `??`. The token is checked
 * before the picture.
 */
function faultOf({ query, body: { image = '', url } }: Call) {
  if (query.get('access_token') !== accessToken) return { error_code: 110, error_msg: 'Access token invalid' }
  if (image.length > 4 * 1024 * 1024) return { error_code: 216202, error_msg: 'image size error' }
  // A `url` stands in for the picture. Without one, an empty `image` fails, and so does a data
  // URL, whose colon is not base64.
  if (!url && !/^[A-Za-z\d+/]+=*$/.test(image)) return { error_code: 216201, error_msg: 'image format error' }
}

const wordsOf = (paper: Record<string, string>) => ({
  words_result_num: Object.keys(paper).length,
  words_result: Object.fromEntries(Object.entries(paper).map(([caption, words]) => [caption, { words }])),
})
