import type { StaffUser } from '@protocol/staff'
import { isolate } from '@/i18n/isolate'
import { staffBanUser, staffMicBanUser, staffRemoveMicBan, staffUnbanUser } from '../staffApi'
import { nameOf } from '../staffText'
import type { Decision } from '../useDecisions'

const REASON = 'Çalışan Paneli'

const ban: Decision<StaffUser> = {
  label: 'Banla',
  icon: 'ban-outline',
  tone: 'danger',
  ask: (user) => ({
    title: 'Kullanıcıyı banla',
    message: `${isolate(nameOf(user))} kalıcı olarak banlanacak. Emin misin?`,
    icon: 'ban-outline',
    yes: 'Banla',
    danger: true,
  }),
  send: ({ _id }) => staffBanUser(_id, REASON, null),
  done: 'Kullanıcı banlandı',
}

const unban: Decision<StaffUser> = {
  label: 'Banı Kaldır',
  icon: 'checkmark-circle-outline',
  tone: 'success',
  ask: (user) => ({
    title: 'Banı kaldır',
    message: `${isolate(nameOf(user))} için ban kaldırılacak.`,
    icon: 'checkmark-circle-outline',
    yes: 'Kaldır',
  }),
  send: ({ _id }) => staffUnbanUser(_id),
  done: 'Ban kaldırıldı',
}

const micBan: Decision<StaffUser> = {
  label: 'Mic Ban (24s)',
  icon: 'mic-off-outline',
  tone: 'warning',
  ask: (user) => ({
    title: 'Mikrofon banı (24 saat)',
    message: `${isolate(nameOf(user))} 24 saat mikte konuşamayacak — hesabı çalışmaya devam eder.`,
    icon: 'mic-off-outline',
    yes: 'Uygula',
    danger: true,
  }),
  send: ({ _id }) => staffMicBanUser(_id, REASON, 24),
  done: 'Mikrofon banı uygulandı (24s)',
}

const removeMicBan: Decision<StaffUser> = {
  label: 'Mic Banı Kaldır',
  icon: 'mic-outline',
  tone: 'success',
  ask: (user) => ({
    title: 'Mikrofon banını kaldır',
    message: `${isolate(nameOf(user))} tekrar konuşabilecek.`,
    icon: 'mic-outline',
    yes: 'Kaldır',
  }),
  send: ({ _id }) => staffRemoveMicBan(_id),
  done: 'Mikrofon banı kaldırıldı',
}

/** What can be done about somebody's account and microphone as they stand. */
export const accountDecisions = ({ isBanned, micBanned }: StaffUser) => [
  isBanned ? unban : ban,
  micBanned ? removeMicBan : micBan,
]
