/*
 * Serves the posts of a listing with their comments, replies and praise. Posts are written on the
 * first request for a listing and kept, and later inserts change those kept objects directly. A
 * post id alone leads back to its listing, and a comment is looked up inside its post. Requests
 * that write carry the user in the body and the new content in `body.data`.
 */
import { later } from './kit/otherSide'
import { ok, paged, refuse, route, type Body } from './kit/route'
import { state } from './kit/state'
import { checkOperator, userOf, users } from './kit/users'
import { aComment, aReply, CATEGORIES, writePosts } from './posts/seeds'
import { listingOf } from './region/findPlaces'

const written = state((): Record<string, ReturnType<typeof writePosts>> => ({}))

/**
 * The first call stores the posts. Writing them anew each time would lose added comments and
 * praise and give the comments new ids.
 */
const postsOf = (listingId: string | number) => (written[listingId] ??= writePosts(listingOf(listingId)))

/** A post's id begins with its listing's. */
const authorOf = ({ ps_pc_Id }: Body) => listingOf(Math.floor(ps_pc_Id / 100))

const postOf = (body: Body) =>
  postsOf(authorOf(body).id).find(({ info }) => info.ps_pc_Id === Number(body.ps_pc_Id)) ?? refuse('文章不存在')

/**
 * Ids are compared strictly here, without the conversion that `postOf` makes, so the caller must
 * send the comment id in the type it was given.
 */
const commentOf = (body: Body, id = body.ps_c_Id) =>
  postOf(body).comments.find(({ info }) => info.ps_c_Id === id) ?? refuse('评论不存在')

function shown({ info, comments, praisedBy }: ReturnType<typeof postOf>, { token }: Body) {
  // Without the check on `token`, a request that has none could match a user who has none either.
  const reader = users.find((user) => token && user.token === token)?.profile.sm_ui_ID ?? ''
  // The starting figure stays untouched and recorded praise is added on top: 128 with two readers
  // gives 130.
  const PraisePoints = info.PraisePoints + praisedBy.length
  return { ...info, PraisePoints, praise: Number(praisedBy.includes(reader)), CommentQuantity: comments.length }
}

function writerOf(body: Body) {
  checkOperator(body)
  return userOf(body).profile
}

// Category ids are ten times the listing id plus the position, the same sum that the seeds put on
// the posts.
route('main/CustomType/Select', ({ body }) => {
  const { id } = listingOf(body.ps_ct_UserId)
  return ok(CATEGORIES.map((ps_ct_Name, index) => ({ ps_ct_Id: id * 10 + index, ps_ct_UserId: id, ps_ct_Name })))
})

// A `tradeType` of '0' lets all categories through; otherwise it must equal the category id as a
// string.
route('main/PublishingContent/GetTradePublish', ({ body }) => {
  const posts = postsOf(body.tradeId).map((post) => shown(post, body))
  return paged(
    posts.filter(({ ps_ct_Id }) => ['0', String(ps_ct_Id)].includes(body.tradeType)),
    body,
  )
})

route('main/PublishingContent/SelectContentTos', ({ body }) => ok([shown(postOf(body), body)]))

route('main/CommentTo/Select', ({ body }) =>
  paged(
    postOf(body).comments.map(({ info }) => ({ ...info, ps_pc_Id: body.ps_pc_Id })),
    body,
  ),
)

route('main/Reply/Select', ({ body }) => {
  userOf(body)
  return paged(commentOf(body).replies, body)
})

route('main/CommentTo/Insert', ({ body, body: { data } }) => {
  writerOf(body)
  const comment = aComment(data.ps_c_UserName, data.ps_c_Content || refuse('评论内容不能为空'))
  postOf(data).comments.unshift(comment)
  const { name, pictures } = authorOf(data)
  // The listing's own answer is handed to `later` and goes into the same comment object, so it
  // appears wherever that comment is read.
  later(() => comment.replies.unshift(aReply(name, '谢谢留言，期待与您见面！', pictures[0])))
  return ok(null, '评论成功')
})

route('main/Reply/Insert', ({ body, body: { data } }) => {
  writerOf(body)
  commentOf(data).replies.unshift(aReply(data.ps_r_UserName, data.ps_r_Content || refuse('回复内容不能为空')))
  return ok(null, '回复成功')
})

route('main/ToPraise/Insert', ({ body, body: { data } }) => {
  const { sm_ui_ID } = writerOf(body)
  // Type 1 praises a comment, and anything else the post. Praising a comment still needs the post
  // id in `data`, because the comment is searched for within that post.
  const { praisedBy } = data.ps_tp_PraiseTyep === 1 ? commentOf(data, data.ps_tp_PraiseId) : postOf(data)
  // The list holds user ids, so one user counts once for each post or comment.
  if (praisedBy.includes(sm_ui_ID)) refuse('您已经点过赞了')
  praisedBy.push(sm_ui_ID)
  return ok(null, '点赞成功')
})
