import { device } from '@/platform/device'
import { screenCapture } from '@/platform/screenCapture'
import type { Capture } from '@/platform/screenCapture.types'
import { call } from '../calls/call'

export type CaptureContext = { context?: string; roomId?: string; roomName?: string; targetPlayerId?: string }

const PAUSE_MS = 10_000

let place: CaptureContext = {}
let stop: (() => void) | null = null
const lastReports = new Map<string, number>()

/** Tells the service about screenshots and recordings, on phones that notice them. */
export function initScreenCaptureReporting(): void {
  try {
    stop ??= screenCapture.subscribe(report)
  } catch {
    // The app works without.
  }
}

export function stopScreenCaptureReporting(): void {
  const end = stop
  stop = null
  try {
    end?.()
  } catch {
    // Forgotten all the same.
  }
}

/** Where the user is, for the reports. */
export function setCaptureContext(context: CaptureContext = {}): void {
  place = context
}

export const clearCaptureContext = (): void => setCaptureContext()

/** Each kind of capture at most once in ten seconds, whether its report arrives or not. */
function report({ type, state: known }: Capture): void {
  if (!type) return
  const state = known || (type === 'recording' ? 'start' : 'taken')
  const kind = `${type}:${state}`
  const now = Date.now()
  if (now - (lastReports.get(kind) ?? -PAUSE_MS) < PAUSE_MS) return
  lastReports.set(kind, now)

  const { context = '', roomId = '', roomName = '', targetPlayerId = '' } = place
  const { platform, osVersion, model, appVersion, build } = device.info
  const body = {
    type,
    state,
    context,
    roomId,
    roomName,
    targetPlayerId,
    platform,
    osVersion,
    deviceModel: model,
    appVersion: `${appVersion} (${build})`,
    deviceId: screenCapture.designName,
  }
  call('POST /screen-capture', {}, body).catch(() => {})
}
