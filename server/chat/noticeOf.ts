/*
 * Picks the news for a message: a gift comes before any kind and brings its content along,
 * everything else sends a translation key without the words.
 */
import type { News } from '../notifications/notify'
import type { StoredMessage } from './conversations'

const types = { image: 'chat_image', video: 'chat_image', voice: 'chat_voice' }

/** What the bell tells of a message. */
export const noticeOf = ({ from, content, gift, kind }: StoredMessage): News =>
  gift
    ? { type: 'chat_gift', from, title: 'New gift', message: content }
    : { type: kind ? types[kind] : 'chat_message', from, i18nKey: 'chatMessage' }
