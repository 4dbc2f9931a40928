import { useNavigation } from '@react-navigation/native'
import { useQuery } from '@tanstack/react-query'
import { unlessDone } from '@/core/calls/unlessDone'
import { useReloadOn } from '@/core/useReloadOn'
import type { ActionOptions } from '@/ui/runAction'
import type { Arrival } from '@/ui/sheets/notice'
import { useAction } from '@/ui/useAction'
import { type OwnRequests, readOpenRequests } from './accountRequests'
import { getActiveRequests } from './requestsApi'

const queryKey = ['openRequests']

const load = async (): Promise<OwnRequests> => readOpenRequests(await getActiveRequests())

const none: OwnRequests = { deletion: null, dataExport: null }

/** What somebody has asked for, and the staff or the calendar still have to settle. */
export function useOpenRequests() {
  const query = useQuery({ queryKey, queryFn: load })
  useReloadOn(['requests_updated'], query.refetch)
  return { ...(query.data ?? none), query }
}

type RequestOptions<Arg> = Pick<ActionOptions<Arg, unknown>, 'ask' | 'send'> & {
  /** How it shows that the service has taken it. */
  isTaken: (open: OwnRequests) => boolean
  /** Notices take over `arrival`: by now people may be busy on another page. */
  done: (arrival: Arrival) => unknown
  failed: (error: unknown, arrival: Arrival) => unknown
}

/** The frame of whatever changes an open request. */
export function useRequest<Arg = void>({ ask, send, isTaken, done, failed }: RequestOptions<Arg>) {
  const navigation = useNavigation()
  const arrival = () => ({ isNews: !navigation.isFocused() })
  return useAction<Arg>({
    ask,
    send: (arg) => send(arg).catch((error) => unlessDone(error, async () => isTaken(await load()))),
    refresh: [queryKey],
    done: () => done(arrival()),
    failed: (error) => failed(error, arrival()),
  })
}
