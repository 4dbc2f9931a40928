import type { TabRows } from '../page/familyPage'

export function useMembersTab(): TabRows {
  return { rows: [] }
}
