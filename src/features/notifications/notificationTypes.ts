import type { IconName } from '@/ui/Icon'

type Look = { icon: IconName; color: string }

const red = '#ef4444'
const orange = '#f97316'
const amber = '#f59e0b'
const gold = '#ffc850'
const green = '#22c55e'
const sky = '#38bdf8'
const blue = '#3b82f6'
const violet = '#8b5cf6'
const pink = '#ec4899'
const party = '#ff5aa8'
const grey = '#64748b'

/** How each type of notification looks. */
const looks: Record<string, Look> = {
  like_post: { icon: 'heart', color: red },
  like_comment: { icon: 'heart', color: red },
  comment_post: { icon: 'chatbubble', color: blue },
  comment_reply: { icon: 'chatbubble', color: blue },

  friend_request: { icon: 'person-add', color: green },
  friend_accepted: { icon: 'person-add', color: green },
  follow: { icon: 'person-add', color: violet },

  chat_message: { icon: 'mail', color: orange },
  chat_image: { icon: 'image', color: orange },
  chat_voice: { icon: 'mic', color: orange },
  chat_gift: { icon: 'gift', color: pink },

  admin_message: { icon: 'shield', color: red },
  admin_announcement: { icon: 'megaphone', color: orange },
  system_alert: { icon: 'information-circle', color: grey },
  maintenance: { icon: 'construct', color: grey },

  agency_invitation_ready: { icon: 'business', color: blue },
  agency_invitation: { icon: 'business', color: blue },
  agency_approved: { icon: 'checkmark-circle', color: green },
  agency_rejected: { icon: 'close-circle', color: red },

  coins_received: { icon: 'cash', color: amber },
  diamonds_earned: { icon: 'diamond', color: sky },
  wallet_adjustment: { icon: 'wallet', color: sky },
  gift_received: { icon: 'gift', color: pink },
  withdrawal_approved: { icon: 'checkmark-circle', color: green },
  withdrawal_rejected: { icon: 'close-circle', color: red },
  pending_to_withdrawable: { icon: 'arrow-forward-circle', color: green },

  role_change_approved: { icon: 'ribbon', color: green },
  role_change_rejected: { icon: 'ribbon', color: red },
  invitation_admin_approved: { icon: 'ribbon', color: green },
  invitation_admin_rejected: { icon: 'ribbon', color: red },
  commission_earned: { icon: 'trending-up', color: amber },
  assistant_joined: { icon: 'people', color: violet },

  couple_request: { icon: 'heart-half', color: pink },
  couple_accepted: { icon: 'heart', color: pink },
  couple_declined: { icon: 'heart-dislike', color: grey },
  guardian_request: { icon: 'shield-half', color: amber },
  guardian_accepted: { icon: 'shield-checkmark', color: green },
  guardian_declined: { icon: 'shield', color: grey },
  guardian_ended: { icon: 'shield', color: grey },
  guardian_confidant: { icon: 'star', color: amber },
  guardian_confidant_request: { icon: 'star-half', color: amber },
  guardian_confidant_declined: { icon: 'star', color: grey },

  party_approved: { icon: 'balloon', color: green },
  party_rejected: { icon: 'balloon', color: red },
  party_cancelled: { icon: 'balloon', color: red },
  party_reminder: { icon: 'alarm', color: party },
  party_started: { icon: 'balloon', color: party },
  party_star_reward: { icon: 'trophy', color: gold },
}

const usual: Look = { icon: 'notifications', color: grey }

const lookOf = (type: string): Look => (Object.hasOwn(looks, type) && looks[type]) || usual

/** Also for types that are newer than this app. */
export const getNotificationIcon = (type: string): IconName => lookOf(type).icon

export const getNotificationColor = (type: string): string => lookOf(type).color

/** The types that have a look of their own. */
export const notificationTypes: readonly string[] = Object.keys(looks)
