import type { FoundPerson } from '@protocol/agencies'
import type { TextKey } from '@/i18n/textTypes'
import type { IconName } from '@/ui/Icon'
import {
  inviteAssistant,
  inviteBroadcasterAsAssistant,
  inviteBroadcasterAsOwner,
  searchUserToInvite,
  searchUserToInviteAssistant,
} from './agenciesApi'

/** By an owner: a broadcaster or an assistant. By an assistant: a recruit. */
export type InvitationKind = 'broadcaster' | 'assistant' | 'recruit'

type Key = TextKey<'screens'>

type Invitation = {
  title: Key
  /** What the steps are called. */
  steps: readonly [Key, Key, Key]
  search: (text: string) => Promise<FoundPerson | null>
  searchButton: Key
  /** Heads the notice that nothing was typed. */
  missing: Key
  /** Nobody is a broadcaster twice. */
  refusesBroadcasters: boolean
  confirm: { title: Key; text: Key; info?: Key }
  /** Percent of what their recruits bring. */
  hasShare: boolean
  question: Key
  icon: IconName
  send: (userId: string, share: number) => Promise<unknown>
  sent: Key
}

const byOwner = {
  search: searchUserToInvite,
  searchButton: 'common:buttons.search',
  missing: 'common:validations.required',
} as const

const asBroadcaster = {
  refusesBroadcasters: true,
  hasShare: false,
  icon: 'mic-outline',
  question: 'creatorHub.agencyOwner.inviteToBecameBroadcaster',
  sent: 'creatorHub.agencyOwner.broadcasterInvitationSent',
} as const

export const invitationKinds: Record<InvitationKind, Invitation> = {
  broadcaster: {
    ...byOwner,
    ...asBroadcaster,
    title: 'creatorHub.agencyOwner.inviteBroadcaster',
    steps: [
      'creatorHub.agencyOwner.findUser',
      'creatorHub.agencyOwner.confirm',
      'creatorHub.agencyOwner.invitationSent',
    ],
    confirm: {
      title: 'creatorHub.agencyOwner.confirmInvitation',
      text: 'creatorHub.agencyOwner.sendBroadcasterInvitation',
      info: 'creatorHub.agencyOwner.broadcasterInvitationInfo',
    },
    send: inviteBroadcasterAsOwner,
  },
  assistant: {
    ...byOwner,
    title: 'creatorHub.agencyOwner.inviteAssistant',
    steps: [
      'creatorHub.agencyOwner.findUser',
      'creatorHub.agencyOwner.setCommission',
      'creatorHub.agencyOwner.invitationSent',
    ],
    refusesBroadcasters: false,
    confirm: {
      title: 'creatorHub.agencyOwner.setCommissionShare',
      text: 'creatorHub.agencyOwner.chooseAssistantEarnings',
    },
    hasShare: true,
    question: 'creatorHub.agencyOwner.inviteAsAssistantWithCommission',
    icon: 'person-add-outline',
    send: inviteAssistant,
    sent: 'creatorHub.agencyOwner.assistantInvitationSubmitted',
  },
  recruit: {
    ...asBroadcaster,
    title: 'creatorHub.agencyAssistant.inviteBroadcaster',
    steps: [
      'creatorHub.agencyAssistant.stepFindUser',
      'creatorHub.agencyAssistant.stepConfirm',
      'creatorHub.agencyAssistant.stepInvitationSent',
    ],
    search: searchUserToInviteAssistant,
    searchButton: 'creatorHub.agencyAssistant.searchUser',
    missing: 'creatorHub.agencyAssistant.searchRequired',
    confirm: {
      title: 'creatorHub.agencyAssistant.confirmInvitation',
      text: 'creatorHub.agencyAssistant.sendBroadcasterInvitation',
      info: 'creatorHub.agencyAssistant.invitationInfo',
    },
    send: inviteBroadcasterAsAssistant,
  },
}
