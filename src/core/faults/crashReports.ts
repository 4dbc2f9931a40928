import type { ClientErrorReport } from '@protocol/settings'
import { device } from '@/platform/device'
import { bearer } from '../calls/requestHeaders'
import { API_BASE_URL } from '../config'
import { getAccessToken } from '../session'
import { type LogContext, logger } from './logger'

/** Silences the console's verbose outputs. Warnings and errors stay. */
export function initProdLogging(): void {
  const silence = () => {}
  Object.assign(console, { log: silence, info: silence, debug: silence })
}

/** Sends what `logger.error` lets through to the service. */
export function initCrashReporting(): void {
  logger.setBackend({
    captureException(error, context) {
      const report = buildReport(error, context)
      // Nobody waits for it, and its failure is never logged: reports would feed on themselves.
      if (isDue(`${report.kind}|${report.message}`)) post(report).catch(() => {})
    },
  })
}

const windowMs = 60_000
const maxReports = 5
const maxKeys = 50

let windowStart = 0
let sentReports = 0
const lastReports = new Map<string, number>()

/** Five reports a minute, and each kind and message once a minute. */
function isDue(key: string): boolean {
  const now = Date.now()
  if (now - windowStart > windowMs) {
    windowStart = now
    sentReports = 0
  }
  if (sentReports >= maxReports || now - (lastReports.get(key) ?? 0) < windowMs) return false

  lastReports.set(key, now)
  if (lastReports.size > maxKeys) lastReports.clear()
  sentReports += 1
  return true
}

function buildReport(error: Error, context: LogContext | undefined): ClientErrorReport {
  const { platform, osVersion, model, appVersion, build } = device.info
  return {
    kind: String(context?.kind ?? 'unknown'),
    message: error.message || String(error) || 'unknown',
    stack: error.stack ?? '',
    componentStack: String(context?.componentStack ?? ''),
    context: context ?? null,
    appVersion: `${appVersion} (${build})`,
    platform,
    osVersion,
    deviceModel: model,
    roomId: context?.roomId ?? null,
  }
}

async function post(report: ClientErrorReport): Promise<void> {
  await fetch(`${API_BASE_URL}/client-errors`, {
    method: 'POST',
    headers: { 'Content-Type': 'application/json', ...bearer(await getAccessToken()) },
    body: JSON.stringify(report),
  })
}
