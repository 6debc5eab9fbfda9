/*
 * Keeps the contacts of the chat's users in one flat list, in which `owner` is the user name of
 * the account that an entry belongs to. Requests reach entries through `entriesOf`, which narrows
 * the list to the caller's own before anything is shown, changed or deleted.
 */
import { byLetter } from '../src/module/message/utils/byLetter'
import { accountNamed, accountOf, GUIDE } from './chat/accounts'
import { ok, refuse, route, type Body } from './kit/route'
import { newId, state } from './kit/state'
import { FRIEND, READY } from './kit/users'

const anEntry = (owner: string, name: string, phone: string) => ({ Id: newId(), owner, name, phone, Remark: '' })

export const addressBook = state(() => [
  anEntry(READY.phone, FRIEND.name, FRIEND.phone),
  anEntry(READY.phone, GUIDE.name, GUIDE.phone),
  anEntry(READY.phone, '白露', '13600136000'),
  anEntry(FRIEND.phone, '林小满', READY.phone),
  anEntry(FRIEND.phone, GUIDE.name, GUIDE.phone),
])

function entriesOf(body: Body) {
  const { UserName } = accountOf(body)
  return addressBook.filter(({ owner }) => owner === UserName)
}

/**
 * Another owner's `Id` is answered as if it did not exist.
 */
const entryOf = (body: Body) => entriesOf(body).find(({ Id }) => Id === body.Id) ?? refuse('该联系人不存在')

route('chat/Api/LetterGroupUser', ({ body }) =>
  ok(
    byLetter(entriesOf(body)).map(({ letter, items }) => ({
      Key: letter,
      DataList: items.map(({ Id, name: Name, phone: Telephone, Remark }) => {
        // A number without a chat account gives an empty object here, which leaves `UserId`
        // undefined and `IsReg` 0.
        const { Id: UserId, NickName, HeadImageUrl } = accountNamed(Telephone) ?? {}
        return {
          Id,
          UserId,
          Name,
          NickName,
          HeadImageUrl,
          Telephone,
          FirstLetter: letter,
          Remark,
          IsReg: UserId ? 1 : 0,
        }
      }),
    })),
  ),
)

// A number that is there already changes its entry.
route('chat/UserAddressList/SaveModel', ({ body }) => {
  const { Name: name, Telephone: phone } = body
  // With an `Id` the entry is picked by it, so its number may change; an unknown `Id` is refused,
  // not added.
  const known = body.Id ? entryOf(body) : entriesOf(body).find((entry) => entry.phone === phone)
  // Saving without a `Remark` clears the earlier one.
  if (known) Object.assign(known, { name, phone, Remark: body.Remark ?? '' })
  else addressBook.push(anEntry(accountOf(body).UserName, name, phone))
  return ok(null, '保存成功')
})

route('chat/UserAddressList/Delete', ({ body }) => {
  // `entryOf` refuses first, so `indexOf` cannot give -1, which would remove the last entry.
  addressBook.splice(addressBook.indexOf(entryOf(body)), 1)
  return ok(null, '删除成功')
})
