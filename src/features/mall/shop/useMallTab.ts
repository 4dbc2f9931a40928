import { useQuery } from '@tanstack/react-query'
import { useNow } from '@/core/useNow'
import { useText } from '@/i18n/useText'
import { type WholeList, wholeList } from '@/ui/lists/wholeList'
import { type PackKind, readMessageRights } from '../messageRights'
import { inventoryQuery, storeQuery } from '../useStoreItems'
import {
  inventoryCards,
  isPackType,
  lastEnd,
  type MallItem,
  type MallMode,
  type MallTab,
  mallTabs,
  storeCards,
} from './mallItems'

/** Things run out while they are looked at. */
const LOOK_MS = 5000

/**
 * What a tab of the mall shows. Each has a list of its own, which stays while another one is looked at
 * and is asked anew when people come back to it.
 */
export function useMallTab(tab: MallTab, mode: MallMode): WholeList<MallItem> {
  const t = useText('screens')
  const type = mallTabs[tab]
  const isPack = isPackType(type)
  const isStore = mode === 'store'
  const store = useQuery({ ...storeQuery(type), enabled: isStore })
  const inventory = useQuery({ ...inventoryQuery(type), enabled: !isPack })
  const rights = useQuery({ ...rightsQuery(isPack ? type : 'room_image'), enabled: isPack })

  const end = useLastEnd(store.data, inventory.data)
  const rows = isStore
    ? isPack
      ? store.data
      : store.data && inventory.data && storeCards(store.data, inventory.data, end)
    : inventory.data && inventoryCards(inventory.data, type, t.named(`mall.vip.${type}`, t('mall.vip.item')), end)

  // A list that isn't on show keeps its old failure. Packs can be had without knowing how many messages are left.
  const shown = [...(isStore ? [store] : []), ...(isPack ? [] : [inventory])]
  const asked = isPack ? [...shown, rights] : shown
  const query = {
    error: shown.find(({ error }) => error)?.error,
    isFetching: shown.some(({ isFetching }) => isFetching),
    refetch: () => Promise.all(asked.map(({ refetch }) => refetch())),
  }
  return wholeList(rows, query, idOfItem)
}

const nothing: readonly never[] = []
const idOfItem = ({ _id }: MallItem) => _id

type Holdings = readonly { expiresAt?: string | null; ownership?: { expiresAt?: string | null } }[]

/** Changes only when something has run out, so that all cards stay as they are until then. */
function useLastEnd(store: Holdings = nothing, inventory: Holdings = nothing): number {
  const now = useNow(LOOK_MS)
  return lastEnd([...store.map(({ ownership }) => ownership), ...inventory], now)
}

/** How many messages are left. The counts themselves lie where rooms find them, too. */
const rightsQuery = (kind: PackKind) => ({
  queryKey: ['messageRights', kind],
  queryFn: () => readMessageRights(kind).then(() => true),
})
