export type CaptureContext = { context?: string; roomId?: string; roomName?: string; targetPlayerId?: string }

/** Tells the service about screenshots and recordings, on phones that notice them. */
export function initScreenCaptureReporting(): void {}
/** Where the user is, for the reports. */
export function setCaptureContext(_context: CaptureContext): void {}
export function clearCaptureContext(): void {}
