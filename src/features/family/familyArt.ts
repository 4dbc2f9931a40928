import type { FamilyTaskType } from '@protocol/family'
import { bundledAssetUri } from '@/ui/bundledAssetUri'
import { palette } from '@/ui/theme'
import { gradeOf } from './grade'

const art = (name: string) => bundledAssetUri(`assets/images/family/${name}.webp`)

export const FAMILY_ART = {
  createTips: art('ic_create_family_tips'),
  /** The ring around every emblem. */
  avatarBg: art('ic_family_avatar_bg'),
  /** Heat. */
  gradeFireSmall: art('ic_family_grade_fire_small'),
}

export const FAMILY_GOLD = '#e8b23a'
/** On golden buttons. */
export const FAMILY_ON_GOLD = '#3a2a05'
/** Fills the buttons of families. */
export const familyGold = [FAMILY_GOLD, FAMILY_GOLD] as const

/** For words that lie over a banner. */
export const bannerHalo = {
  textShadowColor: palette.overlay.strong,
  textShadowOffset: { width: 0, height: 1 },
  textShadowRadius: 4,
}

/** The banner of a grade. */
export const familyProfileBg = (level: unknown): string => art(`bg_profile_family_${gradeOf(level)}`)

export const familyGradeBadge = (level: unknown): string => art(`ic_family_small_badge_1_${gradeOf(level)}`)

const taskIcons: Record<FamilyTaskType, string> = {
  login: art('ic_family_task_login'),
  on_mic: art('ic_family_task_on_mic'),
  watch: art('ic_family_task_watch_live'),
  live_stream: art('ic_family_task_live'),
  send_gift: art('ic_family_task_send_gift'),
  recv_gift: art('ic_family_task_recv_gift'),
  new_friend: art('ic_family_task_friend'),
  new_follow: art('ic_family_task_follow'),
  new_fan: art('ic_family_task_fans'),
  friend_chat: art('ic_family_task_chat'),
  bet: art('ic_family_task_bet'),
}

/** Tasks that this app doesn't know yet look like "login". */
export const familyTaskIcon = (type: string | undefined): string =>
  Object.hasOwn(taskIcons, type ?? '') ? taskIcons[type as FamilyTaskType] : taskIcons.login
