import { ApiError } from '@protocol/apiError'

export const newKey = () => `${Date.now().toString(36)}_${Math.random().toString(36).slice(2)}`

/**
 * Nobody knows whether it was carried out. What was called back may have arrived too, and a server that broke down may
 * have done so at any step.
 */
export const isLost = (error: unknown): boolean =>
  error instanceof ApiError && (['timeout', 'network', 'cancelled'].includes(error.kind) || (error.status ?? 0) >= 500)
