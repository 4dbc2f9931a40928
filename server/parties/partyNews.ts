/*
 * Words a notification about a party and hands it to notify. The kind of news picks the text, the
 * type and where a tap leads; the receiver's language picks the table. The party is read as it
 * stands, so status, reason and refund have to be set before the call.
 */
import type { Service } from '../core/service'
import { notify } from '../notifications/notify'
import type { StoredParty } from './parties'

type Pair = readonly [title: string, message: string]
/**
 * Each is a key in both languages and the end of the notification's type, as in "party_started".
 */
type PartyNews = 'approved' | 'rejected' | 'cancelled' | 'reminder' | 'started'

/** Apps have no words of their own for these. */
const texts: Record<'en' | 'tr', Record<PartyNews, Pair> & { refunded: string }> = {
  en: {
    approved: ['Party approved', '“{topic}” is on the list. People can subscribe now.'],
    rejected: ['Party not approved', '“{topic}” was not approved. {reason}'],
    cancelled: ['Party cancelled', '“{topic}” will not take place.'],
    reminder: ['Your party starts soon', '“{topic}” starts in 10 minutes.'],
    started: ['The party is on! 🎉', '“{topic}” has just started. Come in!'],
    refunded: 'You have your fee back.',
  },
  tr: {
    approved: ['Partin onaylandı', '“{topic}” listede. Artık abone olunabilir.'],
    rejected: ['Partin onaylanmadı', '“{topic}” onaylanmadı. {reason}'],
    cancelled: ['Parti iptal edildi', '“{topic}” yapılmayacak.'],
    reminder: ['Partin birazdan başlıyor', '“{topic}” 10 dakika sonra başlıyor.'],
    started: ['Parti başladı! 🎉', '“{topic}” az önce başladı. Haydi gel!'],
    refunded: 'Ücret sana geri döndü.',
  },
}

/** Tells somebody of a party. A tap leads to its page; once it has started, into its room. */
export function tellOfParty(service: Service, userId: string, news: PartyNews, party: StoredParty): void {
  const { _id: partyId, hostId, isRefunded, posterUrl, rejectReason = '', roomId, topic } = party
  // English for those whose language isn't known.
  const words = texts[service.db.languages.get(userId) ?? 'en']
  const [title, text] = words[news]
  // Functions, because in a plain replacement string signs such as "$&" in a topic would have a
  // meaning of their own.
  const message = text.replace('{topic}', () => topic).replace('{reason}', () => rejectReason)
  // Without a reason the rejected text ends in a space, which trim takes off. The refund sentence
  // is for the host alone; for others the empty array vanishes in flat, and join adds nothing.
  notify(service, userId, {
    type: `party_${news}`,
    // Its poster stands where people have their face.
    sender: { profilePicture: posterUrl },
    title,
    message: [message.trim(), isRefunded && userId === hostId ? words.refunded : []].flat().join(' '),
    actionData: { action: news === 'started' ? 'join_room' : 'open_party', roomId, partyId },
  })
}
