import type { AgencyInvitation, Answer } from '@protocol/agencies'
import { useQuery } from '@tanstack/react-query'
import { clearSharedGets } from '@/core/calls/sharedGets'
import { useSocketEvents } from '@/core/connection/useSocketEvents'
import { queryClient } from '@/core/queryClient'
import { getMyInvitations } from '@/features/agencies/agenciesApi'
import { useText } from '@/i18n/useText'
import { useFailureNotice } from '@/ui/sheets/useFailureNotice'
import { answered } from '../answers/invitationTexts'
import { clearInvitationBanner } from '../invitationBanner'

export const myInvitationsKey = ['invitations']

/** To agencies. Loaded with the page: whether there are any decides what it offers. */
export function useInvitations() {
  const t = useText('common')
  const query = useQuery({ queryKey: myInvitationsKey, queryFn: getMyInvitations })
  const { data, refetch } = query
  // They are loaded without being asked for, too.
  useFailureNotice(query, { title: t('status.error'), fallback: t('alerts.failedLoadInvitations'), isNews: true })

  /** Gives undefined when they can't be had. */
  async function reload(): Promise<AgencyInvitation[] | undefined> {
    // An answer of a moment ago doesn't have the newest one.
    clearSharedGets()
    const { data: list, isSuccess } = await refetch()
    return isSuccess ? list : undefined
  }

  useSocketEvents({
    notification_new(payload) {
      // A new one, or the staff's word on an accepted one.
      if (/^(agency|role_change)_/.test((payload.notification ?? payload).type ?? '')) reload()
    },
  })

  return {
    query,
    list: data ?? [],
    reload,
    take(id: string, answer: Answer) {
      // Answered from among the other news, it is none for the tabs either.
      clearInvitationBanner()
      queryClient.setQueryData<AgencyInvitation[]>(myInvitationsKey, (list) =>
        list?.map((invitation) => (invitation._id === id ? answered(invitation, answer === 'accept') : invitation)),
      )
    },
  }
}
