/*
 * Builds example notifications of many types, as an operator or a test might want to see them. A
 * table pairs each type with its usual words, either a text key that apps translate or a finished
 * title and message, and notes whether a person stands behind it. The list of types and their type
 * name are both derived from that table, so a new row extends all of it. `sampleNews` looks a type
 * up, fills in sample values and adds the post, person or data that some types refer to. It leaves
 * `from` out: a caller can ask `isByPerson` whether a sender belongs to the type and add one.
 */
import type { Db } from '../core/db'
import type { News } from './notify'
import { sampleParamsOf, type textKeys } from './ownWords'

/**
 * A plain string is a key among the texts of the apps, which they show in their own language. A
 * pair is title and message as they stand, the same in whatever language somebody reads.
 */
type Sample = { text: (typeof textKeys)[number] | readonly [title: string, message: string]; by: 'person' | 'nobody' }

/**
 * Takes the sender first and the text second, so that one call makes a short helper for the table:
 * `by('person')('follow')` gives `{ text: 'follow', by: 'person' }`.
 */
const by =
  (who: Sample['by']) =>
  (text: Sample['text']): Sample => ({ text, by: who })
/**
 * For types that somebody has caused, such as a like or a gift.
 */
const person = by('person')
/**
 * For types that come from the service itself. This is a helper for the table and has nothing to
 * do with the `Service` that other modules pass around.
 */
const service = by('nobody')

/** Every type, with what it usually says and whether somebody has caused it. */
const samples = {
  like_post: person('likePost'),
  like_comment: person('likeComment'),
  comment_post: person('commentPost'),
  comment_reply: person(['New reply', 'Your comment has a reply']),

  friend_request: person('friendRequest'),
  friend_accepted: person('friendAccepted'),
  follow: person('follow'),

  chat_message: person('chatMessage'),
  chat_image: person('chatMessage'),
  chat_voice: person('chatMessage'),
  chat_gift: person(['New gift', 'Rose ×3, in your conversation']),

  admin_message: service(['Message from the team', 'Thanks for your report. We have looked into it.']),
  admin_announcement: service('itemGranted'),
  system_alert: service(['New sign-in', 'Somebody signed in to your account on another phone.']),
  maintenance: service(['Maintenance', 'Rooms pause tonight between 4 and 5.']),
  content_warning: service(['Please mind the rules', 'A picture in one of your posts was reported.']),
  post_approved: service(['Post approved', 'Everybody can see your post now.']),
  post_rejected: service(['Post rejected', 'Your post breaks the rules.']),

  agency_invitation_ready: person('agencyInvitationReady'),
  agency_invitation: person('agencyInvitation'),
  agency_approved: service('agencyApproved'),
  agency_rejected: service('agencyRejected'),

  coins_received: person('walletUsdAutoCoins'),
  diamonds_earned: person(['Diamonds earned', '250 diamonds for your gifts']),
  wallet_adjustment: service(['Balance corrected', '500 coins were added to your wallet.']),
  gift_received: person(['New gift', 'Rose ×3']),
  withdrawal_approved: service(['Withdrawal approved', 'Your beans are on their way.']),
  withdrawal_rejected: service(['Withdrawal rejected', 'The account is closed.']),
  pending_to_withdrawable: service(['Beans released', 'You can withdraw 500 beans now.']),
  usd_topup_approved: service(['Top-up approved', '500 beans were added to your wallet.']),
  usd_topup_rejected: service(['Top-up rejected', 'The payment never arrived.']),

  role_change_approved: service('roleApproved'),
  role_change_rejected: service('roleRejected'),
  invitation_admin_approved: person('broadcasterJoined'),
  invitation_admin_rejected: person('invitationAdminRejected'),
  commission_earned: person(['Commission earned', '12 beans from your broadcaster']),
  assistant_joined: person('assistantJoined'),

  couple_request: person(['A question for two', 'Would you like to be a couple?']),
  couple_accepted: person(['You are a couple', 'They said yes 💗']),
  couple_declined: person(['Not this time', 'Your question was answered with no.']),
  guardian_request: person(['Guardian wanted', 'You are asked for your protection.']),
  guardian_accepted: person(['You have a guardian', 'From now on somebody watches over you.']),
  guardian_declined: person(['Guardian declined', 'They would rather not.']),
  guardian_ended: person(['Guardian gone', 'The time together is over.']),
  guardian_confidant: person(['Confidants', 'You trust each other now.']),
  guardian_confidant_request: person(['Confidant wanted', 'Will you be a confidant?']),
  guardian_confidant_declined: person(['Confidant declined', 'They would rather not.']),

  level_up: service('levelUpLifetimeWealth'),

  party_approved: service(['Party approved', 'Everybody can see your party now.']),
  party_rejected: service(['Party rejected', 'Please choose another picture.']),
  party_cancelled: person(['Party cancelled', 'Saturday’s party won’t take place.']),
  party_reminder: service(['Party soon', 'Your party begins in ten minutes.']),
  party_started: person(['The party is on', 'Come in, the music is playing!']),
  party_star_reward: service(['Party star', 'You were the star of the evening.']),

  support_reply: service('supportReply'),
} satisfies Record<string, Sample>

/**
 * The literal names survive because the table is checked with `satisfies`; an annotation as
 * `Record<string, Sample>` would widen this to `string`.
 */
export type SampleType = keyof typeof samples
/**
 * In the order of the table, since `Object.keys` keeps the order in which such names were written.
 */
export const sampleTypes = Object.keys(samples) as SampleType[]

/**
 * Takes just the types of the table. `sampleNews` is more lenient and accepts other strings too.
 */
export const isByPerson = (type: SampleType): boolean => samples[type].by === 'person'

/** What this type usually says to somebody. `text` puts other words in its place. */
export function sampleNews({ posts }: Db, to: string, type: string, text?: string): News {
  // The cast lets an unknown type through, and `?.` with the fallback pair catches it. So a type
  // that apps have never heard of can be sent on purpose, to see what they make of it.
  const usual = samples[type as SampleType]?.text ?? (['News', 'From a later version of the service'] as const)
  // `text` is treated as a key, never as the words themselves. With type "chat_gift" and text
  // "follow", the pair about the rose gives way to the key "follow" and its parameters.
  const key = text ?? usual
  // The first of their posts in the order of the map, or undefined if they have written none.
  const ownPost = [...posts.values()].find(({ authorId }) => authorId === to)?._id
  // Key and pair exclude each other: "follow" yields `i18nKey` and `i18nParams`, "maintenance"
  // yields `title` and `message`. The pattern looks at the name of the type, so "comment_reply"
  // and "post_rejected" get a related post and "party_approved" does not.
  return {
    type,
    ...(typeof key === 'string'
      ? { i18nKey: key, i18nParams: sampleParamsOf(key) }
      : { title: key[0], message: key[1] }),
    ...(/post|comment/.test(type) && { relatedPost: ownPost }),
    // The post stands on their own page, not on that of whoever likes it.
    ...(type === 'like_post' && { relatedUser: to }),
    ...(type === 'admin_announcement' && { data: { grantedBy: 'staff', itemImageUrl: '/art/frames/comet.webp' } }),
  }
}
