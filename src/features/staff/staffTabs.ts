import type { StaffRights } from '@protocol/rules/staffRights'

/** Also what links and notices call them. */
export type StaffTabKey =
  'users' | 'rooms' | 'moderation' | 'agencies' | 'support' | 'approvals' | 'content' | 'banners' | 'dealer'

type StaffTab = {
  key: StaffTabKey
  emoji: string
  label: string
  /** Any of these areas opens it. */
  areas: readonly string[]
  /** For the owner of the staff side, whatever the areas. */
  ownerOnly?: boolean
}

/** The staff's work, in the order of the tab bar. */
const STAFF_TABS: readonly StaffTab[] = [
  { key: 'users', emoji: '👥', label: 'Kullanıcılar', areas: ['users', 'games_access', 'grants'] },
  { key: 'rooms', emoji: '🎙️', label: 'Odalar', areas: ['rooms'] },
  { key: 'moderation', emoji: '🛡️', label: 'Moderatör', areas: ['reports'] },
  { key: 'agencies', emoji: '🏢', label: 'Ajanslar', areas: ['agencies'] },
  { key: 'support', emoji: '🎧', label: 'Destek', areas: ['support'] },
  { key: 'approvals', emoji: '✅', label: 'Onay', areas: ['approvals'] },
  { key: 'content', emoji: '📝', label: 'İçerik', areas: ['content'] },
  { key: 'banners', emoji: '🖼️', label: 'Bannerlar', areas: ['banners'] },
  { key: 'dealer', emoji: '🫘', label: 'Satıcı Onayı', areas: [], ownerOnly: true },
]

/** What somebody may open. */
export const allowedTabs = ({ areas }: Pick<StaffRights, 'areas'>, isOwner: boolean): StaffTab[] =>
  STAFF_TABS.filter((tab) => (tab.ownerOnly ? isOwner : tab.areas.some((area) => areas.includes(area))))

/** What was pressed goes before the tab that the page was opened with, and both only while they may be seen. */
export const activeTab = <Tab extends { key: string }>(
  tabs: readonly Tab[],
  pressed: string | undefined,
  asked: string | undefined,
): Tab | undefined => tabs.find(({ key }) => key === pressed) ?? tabs.find(({ key }) => key === asked) ?? tabs[0]
