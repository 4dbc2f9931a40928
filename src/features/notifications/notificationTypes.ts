import type { IconName } from '@/ui/Icon'

/** What a tap opens. Each has its rule in `navigateFromNotification`. */
export type OpenRule =
  | 'post'
  | 'comments'
  | 'friendRequests'
  | 'person'
  | 'chat'
  | 'wallet'
  | 'creatorHub'
  | 'invitations'
  | 'couple'
  | 'guardian'
  | 'level'
  | 'ownParties'
  | 'parties'
  | 'partyStar'
  | 'support'
  | 'nothing'

/** What other pages hear when it comes. */
export type News =
  | 'wallet_updated'
  | 'roles_updated'
  | 'social_updated'
  | 'relations_updated'
  | 'chat_updated'
  | 'level_updated'
  | 'parties_updated'
  | 'requests_updated'
  | 'items_updated'

type NotificationType = {
  icon: IconName
  color: string
  open: OpenRule
  news?: News
  /** Counts in the bell, without a toast. */
  isQuiet?: boolean
  /** In the inbox it isn't folded with others of its sender. */
  standsAlone?: boolean
}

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

const wallet = { open: 'wallet', news: 'wallet_updated' } as const
const roles = { open: 'creatorHub', news: 'roles_updated' } as const
const couple = { open: 'couple', news: 'relations_updated' } as const
const guardian = { open: 'guardian', news: 'relations_updated' } as const
const parties = { news: 'parties_updated' } as const
const requests = { news: 'requests_updated' } as const
const social = { news: 'social_updated', isQuiet: true } as const

/** Everything the app knows of a type of notification. */
const types: Record<string, NotificationType> = {
  like_post: { icon: 'heart', color: red, open: 'post' },
  like_comment: { icon: 'heart', color: red, open: 'comments' },
  comment_post: { icon: 'chatbubble', color: blue, open: 'comments' },
  comment_reply: { icon: 'chatbubble', color: blue, open: 'person' },

  friend_request: { icon: 'person-add', color: green, open: 'friendRequests', ...social },
  friend_accepted: { icon: 'person-add', color: green, open: 'person', ...social },
  follow: { icon: 'person-add', color: violet, open: 'person', news: 'social_updated' },

  chat_message: { icon: 'mail', color: orange, open: 'chat', news: 'chat_updated', isQuiet: true },
  chat_image: { icon: 'image', color: orange, open: 'chat' },
  chat_voice: { icon: 'mic', color: orange, open: 'chat' },
  chat_gift: { icon: 'gift', color: pink, open: 'chat' },

  admin_message: { icon: 'shield', color: red, open: 'nothing', ...requests },
  admin_announcement: { icon: 'megaphone', color: orange, open: 'nothing', news: 'items_updated', standsAlone: true },
  system_alert: { icon: 'information-circle', color: grey, open: 'nothing' },
  maintenance: { icon: 'construct', color: grey, open: 'nothing' },
  content_warning: { icon: 'notifications', color: grey, open: 'nothing' },
  post_approved: { icon: 'notifications', color: grey, open: 'nothing', ...requests },
  post_rejected: { icon: 'notifications', color: grey, open: 'nothing', ...requests },

  agency_invitation_ready: {
    icon: 'business',
    color: blue,
    open: 'invitations',
    isQuiet: true,
    standsAlone: true,
  },
  agency_invitation: { icon: 'business', color: blue, ...roles, standsAlone: true },
  agency_approved: { icon: 'checkmark-circle', color: green, ...roles },
  agency_rejected: { icon: 'close-circle', color: red, ...roles },

  coins_received: { icon: 'cash', color: amber, ...wallet },
  diamonds_earned: { icon: 'diamond', color: sky, ...wallet },
  wallet_adjustment: { icon: 'wallet', color: sky, ...wallet },
  gift_received: { icon: 'gift', color: pink, open: 'wallet' },
  withdrawal_approved: { icon: 'checkmark-circle', color: green, ...wallet },
  withdrawal_rejected: { icon: 'close-circle', color: red, ...wallet },
  pending_to_withdrawable: { icon: 'arrow-forward-circle', color: green, ...wallet },
  usd_topup_approved: { icon: 'notifications', color: grey, open: 'wallet', ...requests },
  usd_topup_rejected: { icon: 'notifications', color: grey, open: 'wallet', ...requests },

  role_change_approved: { icon: 'ribbon', color: green, ...roles },
  role_change_rejected: { icon: 'ribbon', color: red, ...roles },
  invitation_admin_approved: { icon: 'ribbon', color: green, ...roles },
  invitation_admin_rejected: { icon: 'ribbon', color: red, ...roles },
  commission_earned: { icon: 'trending-up', color: amber, ...roles },
  assistant_joined: { icon: 'people', color: violet, ...roles },

  couple_request: { icon: 'heart-half', color: pink, ...couple },
  couple_accepted: { icon: 'heart', color: pink, ...couple },
  couple_declined: { icon: 'heart-dislike', color: grey, ...couple },
  guardian_request: { icon: 'shield-half', color: amber, ...guardian },
  guardian_accepted: { icon: 'shield-checkmark', color: green, ...guardian },
  guardian_declined: { icon: 'shield', color: grey, ...guardian },
  guardian_ended: { icon: 'shield', color: grey, ...guardian },
  guardian_confidant: { icon: 'star', color: amber, ...guardian },
  guardian_confidant_request: { icon: 'star-half', color: amber, ...guardian },
  guardian_confidant_declined: { icon: 'star', color: grey, ...guardian },

  level_up: { icon: 'notifications', color: grey, open: 'level', news: 'level_updated', isQuiet: true },

  party_approved: { icon: 'balloon', color: green, open: 'ownParties', ...parties },
  party_rejected: { icon: 'balloon', color: red, open: 'ownParties', ...parties },
  party_cancelled: { icon: 'balloon', color: red, open: 'ownParties', ...parties },
  party_reminder: { icon: 'alarm', color: party, open: 'ownParties', ...parties },
  party_started: { icon: 'balloon', color: party, open: 'parties', ...parties },
  party_star_reward: { icon: 'trophy', color: gold, open: 'partyStar', ...parties },

  support_reply: { icon: 'headset', color: sky, open: 'support' },
}

const usual: NotificationType = { icon: 'notifications', color: grey, open: 'person' }

/** Also for types that are newer than this app. */
export const typeOf = (type: string): NotificationType => (Object.hasOwn(types, type) && types[type]) || usual

export const getNotificationIcon = (type: string): IconName => typeOf(type).icon

export const getNotificationColor = (type: string): string => typeOf(type).color

/** The types that this app knows. */
export const notificationTypes: readonly string[] = Object.keys(types)
