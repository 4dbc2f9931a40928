import { mkdirSync } from 'node:fs'
import { type Browser, type BrowserContext, chromium, type Page } from 'playwright-core'
import { expect, inject } from 'vitest'
import { findBrowser } from '../scripts/browser.mjs'
import { type RunningServer, startServer } from '../server/startServer'

const PICTURES = 'dist/walks'
/** A small machine needs three times as long as a large one, and nobody waits in vain but a failing walk. */
const PATIENCE_MS = 45_000

type Walk<Name extends string> = Record<Name, Page> & {
  /** Presses the operator's buttons. */
  control: RunningServer['control']
  /** One more window: "?as=other" is a device on which nobody has signed in. */
  open(query: string): Promise<Page>
}

let browserOfAll: Browser | undefined

/** One for all walks of a worker. */
async function openBrowser(): Promise<Browser> {
  if (browserOfAll?.isConnected()) return browserOfAll
  const args = [
    // Voices find no way between two windows on a machine without a network.
    '--allow-loopback-in-peer-connection',
    // Windows of one walk share a process, and with it the translated page: an eighth less work.
    '--process-per-site',
    // Windows close before optimised code would have paid for itself: a tenth less work.
    '--js-flags=--no-opt --no-maglev',
  ]
  browserOfAll = await chromium.launch({ executablePath: findBrowser(), args })
  return browserOfAll
}

/**
 * A journey through the app: a fresh server, and a window for each person, signed in.
 * Fails when a page had an uncaught error, or a part that couldn't be drawn; a failed walk leaves a picture of each window in dist/walks.
 */
export async function walk<const Name extends string>(
  names: readonly Name[],
  steps: (walk: Walk<Name>) => Promise<void>,
): Promise<void> {
  const server = await startServer({ port: 0, web: inject('web') })
  const browser = await openBrowser()
  const context = await browser.newContext({ viewport: { width: 360, height: 852 }, locale: 'en-US' })
  context.setDefaultTimeout(PATIENCE_MS)
  await context.grantPermissions(['microphone'])
  const faults: unknown[] = []
  context.on('weberror', (event) => faults.push(event.error()))
  // The app goes on without such a part, and reports it. The gallery has examples of that.
  context.on('request', (request) => {
    const report = request.url().endsWith('/client-errors') && request.postDataJSON()
    if (report?.componentStack && !report.message.startsWith('An example')) faults.push(report)
  })

  await context.addInitScript(coverEdges)
  if (inject('warns')) await hearWarnings(context, faults)

  const inspect = await browser.newBrowserCDPSession()
  const [browserContextId] = (await inspect.send('Target.getBrowserContexts')).browserContextIds

  const open = async (query: string) => {
    const url = server.address + query
    const opened = context.waitForEvent('page', (page) => page.url() === url)
    // Tabs behind the front one hardly draw. Windows of their own all do, and share their storage.
    await inspect.send('Target.createTarget', { url, browserContextId, newWindow: true })
    const session = await context.newCDPSession(await opened)
    await session.send('Emulation.setSafeAreaInsetsOverride', { insets: { top: 59, bottom: 34 } })
    return opened
  }

  try {
    const pages = await Promise.all(names.map(async (name) => [name, await open(`?as=${name}`)] as const))
    await steps({ ...Object.fromEntries(pages), control: server.control, open } as Walk<Name>)
    expect(faults, 'faults of the pages').toEqual([])
  } catch (error) {
    // Whatever keeps a page from being painted must not hide the failure.
    await takePictures(context).catch(console.warn)
    throw error
  } finally {
    await context.close()
    await server.stop()
  }
}

/** Runs in the page: what lies below a phone's notch or home bar can't be pressed. */
function coverEdges() {
  if (window !== window.top) return
  addEventListener('DOMContentLoaded', () => {
    for (const edge of ['top', 'bottom']) {
      const bar = document.createElement('phone-edge')
      const height = `env(safe-area-inset-${edge})`
      bar.style.cssText = `position: fixed; z-index: 2147483647; ${edge}: 0; left: 0; right: 0; height: ${height}`
      document.documentElement.append(bar)
    }
  })
}

/** What walks do on purpose: lost answers, pictures that are gone, a site that reaches for the whole tab. */
const isMeant = (text: string) =>
  /^(Failed to load resource|WebSocket connection|No connection|Unsafe attempt)/.test(text)

/** Each other error in the console is a fault then. */
async function hearWarnings(context: BrowserContext, faults: unknown[]) {
  // Such a page asks for news of its sources. When nobody listens it starts anew.
  await context.routeWebSocket(/\/(hot|message)$/, () => {})
  context.on('console', (message) => {
    if (message.type() === 'error' && !isMeant(message.text())) faults.push(message.text())
  })
}

async function takePictures(context: BrowserContext) {
  mkdirSync(PICTURES, { recursive: true })
  const walkName = expect.getState().currentTestName?.replace(/\W+/g, '-') ?? 'walk'
  for (const page of context.pages()) {
    const person = new URL(page.url()).searchParams.get('as') ?? 'nobody'
    await page.screenshot({ path: `${PICTURES}/${walkName}-${person}.png` })
  }
}
