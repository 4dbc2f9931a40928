import { ApiError } from '@protocol/apiError'

/** The service says that there is no such thing. The page of some proxy doesn't count. */
export const saysGone = (error: unknown): boolean =>
  error instanceof ApiError && error.kind === 'refused' && error.status === 404

/** What a query has, unless it has gone since: after any other failure, what was there stays. */
export const stillThere = <Data>({ data, error }: { data: Data; error: unknown }): Data | undefined =>
  saysGone(error) ? undefined : data
