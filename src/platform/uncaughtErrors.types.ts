/** Hands every error that nobody caught to `report`. */
export type OnUncaughtError = (report: (error: unknown, isFatal: boolean) => void) => void
