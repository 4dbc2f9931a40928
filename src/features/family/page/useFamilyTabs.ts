import { familyRights } from '@protocol/rules/familyRights'
import { useState } from 'react'
import { useText } from '@/i18n/useText'
import { FAMILY_GOLD } from '../familyArt'
import { useMembersTab } from '../members/useMembersTab'
import { type TabRows, useFamilyPage } from './familyPage'
import { useContributionTab } from './useContributionTab'
import { useRoomsTab } from './useRoomsTab'
import { useTasksTab } from './useTasksTab'

type TabKey = 'rooms' | 'members' | 'tasks' | 'contribution'

/** The tabs that the viewer gets, and what the chosen one puts into the list. */
export function useFamilyTabs() {
  const t = useText('screens')
  const { seeTasks } = familyRights(useFamilyPage().viewerRole)
  const [wanted, choose] = useState<TabKey>('rooms')
  // Whoever is no longer in the family has no tasks there.
  const chosen = wanted === 'tasks' && !seeTasks ? 'rooms' : wanted

  const names: Partial<Record<TabKey, string>> = {
    rooms: t('family.profile.rooms'),
    members: t('family.profile.members'),
    ...(seeTasks && { tasks: t('family.profile.tasks') }),
    contribution: t('family.profile.contribution'),
  }
  const tabs: Record<TabKey, TabRows> = {
    rooms: useRoomsTab(),
    members: useMembersTab(),
    tasks: useTasksTab(chosen === 'tasks'),
    contribution: useContributionTab(chosen === 'contribution'),
  }
  return {
    items: Object.entries(names).map(([key, label]) => ({ key: key as TabKey, label, color: FAMILY_GOLD })),
    chosen,
    choose,
    tab: tabs[chosen],
  }
}
