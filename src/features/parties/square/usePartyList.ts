import type { Party, PartyTab } from '@protocol/parties'
import { numberOf } from '@/core/records'
import { usePagedList } from '@/ui/lists/usePagedList'
import { isParty } from '../isParty'
import { getPartyList } from '../partiesApi'

const USUAL_PAGE = 20

export const usePartyList = (tab: PartyTab, enabled: boolean) =>
  usePagedList<Party>({
    key: ['parties', tab],
    enabled,
    async load(page = 1) {
      const answer = await getPartyList(tab, page)
      const items: readonly unknown[] = Array.isArray(answer?.items) ? answer.items : []
      const isFull = items.length >= (numberOf(answer?.pageSize) || USUAL_PAGE)
      return { rows: items.filter(isParty), next: isFull ? page + 1 : undefined }
    },
  })
