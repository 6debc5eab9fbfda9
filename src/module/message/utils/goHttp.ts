/*
 * The requests to the chat service: conversations, messages and the address book. Each is built on
 * `chat`, which names the service and passes `chatAccount` as the login, and the replies are read
 * into the models from their `data`. Messages are paged by the id of a known message, not by page
 * number.
 */
import { lookUp } from '@/common/http/lookUp'
import { request } from '@/common/http/request'
import { write } from '@/common/http/write'
import type { Json } from '@/common/utils/json'
import { CHAT_PAGE } from '@/common/widget/chat/useChat'
import { BookInfo } from '../model/BookInfo'
import { MessageInfo } from '../model/MessageInfo'
import { MessageListInfo } from '../model/MessageListInfo'
import { chatAccount } from './chatAccount'

/**
 * `as const` keeps 'chat' a literal type instead of widening it to string.
 */
const chat = (path: string, body: Json = {}) => ({ service: 'chat', path, body, login: chatAccount }) as const

export const SelChatGroup = () =>
  request({ ...chat('Api/SelChatGroup'), toast: 'never', read: ({ data }) => MessageListInfo.fromJsonList(data) })

/** The page of messages before or after one; without one, the newest. */
export const getMessageList = (SenderId: string, FromMsgId = '', isNewer = false) =>
  request({
    ...chat('Api/SelRecChatMsg', {
      PlatformType: 2,
      PageIndex: 1,
      PageSize: CHAT_PAGE,
      SenderId,
      FromMsgId,
      DataType: isNewer ? '1' : '0',
    }),
    // A message without an id could not serve as `FromMsgId` for the next page, so it is dropped.
    read: ({ data }) => MessageInfo.fromJsonList(data).filter(({ Id }) => Id),
  })

/**
 * `MediaType` is the index in `KINDS` as text, so "1" sends a picture.
 */
export const SendChatMsg = (Content: string, MediaType: string, receiver: string) =>
  request({ ...chat('Api/SendChatMsg', { Content, MediaType, ReceiverArray: [receiver] }), needsUser: true })

export const getLetterGroupUser = () =>
  request({ ...chat('Api/LetterGroupUser'), read: ({ data }) => BookInfo.fromJsonList(data) })

export const SaveUserAddressList = (entry: Json) =>
  write({
    ...chat('UserAddressList/SaveModel', entry),
    toast: 'always',
    // Looks for the entry in a freshly fetched address book. Name and telephone must both match;
    // an equal entry from before counts too.
    fate: () =>
      lookUp(getLetterGroupUser, (letters) =>
        letters
          .flatMap(({ DataList }) => DataList)
          .some(({ Name, Telephone }) => Name === entry.Name && Telephone === entry.Telephone),
      ),
  })

export const DeleteUserAddressList = (Id?: string) =>
  write({ ...chat('UserAddressList/Delete', { Id }), toast: 'always' })
