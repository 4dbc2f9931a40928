import { ApiError } from '@protocol/apiError'
import { queryClient } from '@/core/queryClient'
import { refreshUser } from '@/core/refreshUser'

/** Rights may have been taken away meanwhile: the pages show what is left of them. */
export function renewIfRefused(error: unknown): void {
  if (error instanceof ApiError && error.status === 403) refreshUser()
}

/** The same for whatever is loaded, since no Retry brings a refused list. Ends with the returned function. */
export const followRefusedLoads = (): (() => void) =>
  queryClient.getQueryCache().subscribe((event) => {
    if (event.type === 'updated' && event.action.type === 'error') renewIfRefused(event.action.error)
  })
