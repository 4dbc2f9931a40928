import type { Family, FamilyBattle, FamilyMember } from '@protocol/family'
import type { UseQueryResult } from '@tanstack/react-query'
import { createContext, type ReactElement, type ReactNode, useContext } from 'react'
import type { Question } from '@/ui/sheets/dialog'

/** Something done on the page: question, request, everything anew, notice. One at a time. */
export type FamilyAction = {
  ask?: Question
  send: () => Promise<unknown>
  /** What people read after it. */
  done?: string
}

/** What the parts of a family's page share. */
export type FamilyPage = {
  familyId: string
  family: Family
  /** Leader, admins, members, applicants. */
  members: readonly FamilyMember[]
  viewerId: string
  /** The viewer's place in this family; none for those outside. */
  viewerRole: string | undefined
  /** The viewer is known to be in no family. */
  isFree: boolean
  battle: FamilyBattle | null
  /** The viewer's own family, when they manage one. */
  managedFamilyId: string | undefined
  /** Something is being done. */
  isBusy: boolean
  /** → whether it was done. */
  run: (action: FamilyAction) => Promise<boolean>
  /** Family, members, battle and the own family anew, unseen. False when they didn't come. */
  reload: () => Promise<unknown>
}

export const FamilyPageContext = createContext<FamilyPage | null>(null)

export function useFamilyPage(): FamilyPage {
  const page = useContext(FamilyPageContext)
  if (!page) throw new Error('Only parts of a family’s page know it.')
  return page
}

/** What a tab puts into the page's one list. */
export type TabRows = {
  /** Ready to be drawn, each with its key. */
  rows: readonly TabRow[]
  /** Above the rows. */
  above?: ReactNode
  /** In place of rows: what loads, has failed, or isn't there. */
  instead?: ReactNode
  /** Where they come from, if not with the family. */
  query?: Pick<UseQueryResult, 'error' | 'isFetching' | 'refetch'>
}

export type TabRow = { key: string; render: () => ReactElement }
