import type { Translate } from '@/i18n/textTypes'
import type { Action } from '@/ui/lists/ActionList'
import {
  modCloseRoom,
  modKickFromRoom,
  modResetAvatar,
  modResetNick,
  modResetRoomCover,
  modResetRoomName,
} from './moderationApi'
import type { Order } from './OrderSheet'

export type OrderDeed = Pick<Action, 'icon' | 'tone'> & {
  label: string
  question: string
  send: () => Promise<unknown>
  /** What is told then. */
  done: string
}

/** All but the ban, which has a form. Whoever only looks after a room can take people out of it. */
export function orderDeeds(
  { userId, name, roomId, isAppStaff }: Order,
  t: Translate<'liveRoom'>,
): readonly OrderDeed[] {
  const inRoom: readonly OrderDeed[] = roomId
    ? [
        {
          label: t('mod.kick'),
          icon: 'exit-outline',
          tone: 'warning',
          question: t('mod.kickMsg', { name }),
          send: () => modKickFromRoom(roomId, userId),
          done: t('mod.kicked'),
        },
        {
          label: t('mod.resetRoomCover'),
          icon: 'image-outline',
          question: t('mod.resetRoomCoverMsg'),
          send: () => modResetRoomCover(roomId),
          done: t('mod.roomCoverReset'),
        },
        {
          label: t('mod.resetRoomName'),
          icon: 'text-outline',
          question: t('mod.resetRoomNameMsg'),
          send: () => modResetRoomName(roomId),
          done: t('mod.roomNameReset'),
        },
        {
          label: t('mod.closeRoom'),
          icon: 'close-circle-outline',
          tone: 'danger',
          question: t('mod.closeRoomMsg'),
          send: () => modCloseRoom(roomId),
          done: t('mod.roomClosed'),
        },
      ]
    : []
  if (!isAppStaff) return inRoom.slice(0, 1)
  return [
    ...inRoom,
    {
      label: t('mod.resetNick'),
      icon: 'text-outline',
      question: t('mod.resetNickMsg', { name }),
      send: () => modResetNick(userId),
      done: t('mod.nickReset'),
    },
    {
      label: t('mod.resetAvatar'),
      icon: 'image-outline',
      question: t('mod.resetAvatarMsg'),
      send: () => modResetAvatar(userId),
      done: t('mod.avatarReset'),
    },
  ]
}
