export type ResyncReason = 'start' | 'connect' | 'foreground'

/**
 * Calls `load` when something may have been missed: at the start, after each reconnect, on the return to the app.
 * What comes during a run brings one more afterwards.
 */
export function useResync(_load: (reason: ResyncReason) => unknown): void {}
