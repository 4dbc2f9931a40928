/*
 * Measures a room in which a video and a song play together: late frames, redraws, how far two
 * viewers drift apart, and memory across ten videos. The callback given to `measure` fills the
 * room, signs in, adds the watcher script and reloads, so that `window.roomWatch` exists before a
 * figure is taken. The room's figures come one after the other from the same page, because each
 * spread awaits its function before the next begins. `memory` stands last among them, as it
 * replaces the video that the others watch. Then the page leaves, and `library` makes a room of
 * its own to scroll a long playlist.
 */
import { join } from 'node:path'
import type { Page } from 'playwright-core'
import { press } from '../../tests/steps'
import { buildWeb } from '../buildWeb'
import { giveTones } from '../tones'
import { type Figures, lateShare, report } from './figures'
import { type Measured, measure, scrollUpAndDown } from './measure'
import { signIn, signInAyse } from './signInAyse'

const ROOM = 'Sanat Atölyesi'
const PEOPLE = 100
const LONGEST = 'A slow walk across Mars'
const VIDEOS = ['A guitar by the window', 'Coffee as my grandmother made it', 'First steps: dance with us', LONGEST]
const SETTLE_MS = 3000
const WINDOW_MS = 10_000
const SONGS = 2000

const openVideo = ({ control }: Measured, video: string) =>
  control.press('Open a video', { room: ROOM, video, second: 0 })

/** What a song and a video draw anew, though none of it has changed. */
async function redraws({ control, page }: Measured): Promise<Figures> {
  // Counts for `ms` milliseconds, then stops and gives the result. The header and the chat are
  // looked up inside the page at each call, found by their place around the exit button and the
  // toolbar.
  const count = async (ms: number) => {
    await page.evaluate(() => {
      const bar = document.querySelector('[role=toolbar]')
      const header = document.querySelector('[aria-label=exit]')?.parentElement?.parentElement ?? null
      window.roomWatch.count(true, { header, chat: bar?.parentElement?.children[1] ?? null })
    })
    await page.waitForTimeout(ms)
    return page.evaluate(() => window.roomWatch.count(false))
  }
  const { seats, others } = await count(WINDOW_MS)

  // A count of zero would also come from a counter that no longer works. So fifty seat events a
  // second are sent for three seconds, and the run fails if not one redraw of a seat is counted.
  await control.press('Stream of events', { room: ROOM, perSecond: 50, of: 'seats' })
  const known = await count(SETTLE_MS)
  await control.press('Stream of events', { room: ROOM, perSecond: 0 })
  if (known.seats === 0) throw new Error('React no longer tells what it draws.')
  return {
    'Redraws of seats by song and video': [seats, 0],
    'Redraws of the header by song and video': [others.header ?? 0, 0],
    'Redraws of the chat by song and video': [others.chat ?? 0, 0],
  }
}

async function frames({ inspect, page }: Measured): Promise<Figures> {
  // The window's length goes in as an argument, because a function run in the page cannot see the
  // constants of this module.
  const late = async () => lateShare(await page.evaluate((ms) => window.roomWatch.frames(ms), WINDOW_MS))
  const fast = await late()
  await inspect.send('Emulation.setCPUThrottlingRate', { rate: 4 })
  const slow = await late()
  // Back to full speed, or the figures taken after this one would come from a slowed page.
  await inspect.send('Emulation.setCPUThrottlingRate', { rate: 1 })
  return {
    'Late frames with song and video, in %': [fast, 2],
    'Late frames on a quarter of the processor, in %': [slow, 10],
  }
}

/** When the video would have begun, had it never paused: the same for all who watch together. */
async function beginning(page: Page): Promise<number> {
  // The player may live in an embedded frame, so the frames are asked in turn and the first usable
  // number wins.
  for (const frame of page.frames()) {
    // The clock less the position stays the same while a video plays: 1000 s less 40 s is 960, and
    // five seconds later 1005 less 45 is 960 again. A pause of two seconds makes it 962. A frame
    // without a player gives false, and a player that is still null gives NaN; the next line drops
    // both.
    const at = await frame.evaluate('typeof player === "object" && Date.now() / 1000 - player?.getCurrentTime()')
    if (typeof at === 'number' && Number.isFinite(at)) return at
  }
  // NaN passes through `Math.max` in `together`, so a single reading without a player makes the
  // whole figure NaN instead of going unnoticed.
  return Number.NaN
}

/** Somebody on a slow phone comes late, and watches along for a minute. */
async function together({ page }: Measured): Promise<Figures> {
  // A context has its own storage, so a second person can be signed in beside the first in the
  // same browser.
  const context = await page
    .context()
    .browser()
    ?.newContext({ viewport: { width: 390, height: 844 } })
  if (!context) throw new Error('No browser')
  const other = await context.newPage()
  // The page must be at the app's address before the sign-in, which calls a relative path and
  // writes to that origin's storage. The reload then lets the app start with the stored session.
  await other.goto(page.url())
  await signIn(other, 'can')
  await other.reload()
  const inspect = await context.newCDPSession(other)
  await inspect.send('Emulation.setCPUThrottlingRate', { rate: 4 })
  await other.getByRole('tab', { name: 'Turkey' }).click()
  await press(other, ROOM)
  await other.waitForTimeout(2 * SETTLE_MS)
  const apart: number[] = []
  // Thirty readings with two seconds between them make the minute. Only the largest distance is
  // kept.
  for (let i = 0; i < 30; i++) {
    const [own, theirs] = await Promise.all([beginning(page), beginning(other)])
    apart.push(Math.abs(own - theirs))
    await page.waitForTimeout(2000)
  }
  await context.close()
  return { 'Two windows over a minute, seconds apart at most': [Math.max(...apart), 1.5] }
}

async function memory(measured: Measured): Promise<Figures> {
  const heaps: number[] = []
  for (let i = 0; i < 10; i++) {
    // With four videos, `i % 4` runs 0, 1, 2, 3, 0, 1, 2, 3, 0, 1. The second and the tenth round
    // therefore open the same video, and the two heaps compared below differ by what has piled up,
    // not by what is shown.
    await openVideo(measured, VIDEOS[i % VIDEOS.length] ?? LONGEST)
    await measured.page.waitForTimeout(SETTLE_MS)
    heaps.push(await measured.heap())
  }
  return { 'Memory after the tenth video compared to the second': [(heaps[9] ?? 0) / (heaps[1] ?? 0), 1.1] }
}

/**
 * Runs in the page, so it may use nothing from this module; the count comes in as its argument.
 */
function fillPlaylist(count: number): void {
  const songs = Array.from({ length: count }, (_, i) => ({ id: `${i}`, filePath: `/${i}.mp3`, title: `Song ${i}` }))
  localStorage.setItem('@yuvolive_music_playlist', JSON.stringify(songs))
}

async function library({ page }: Measured): Promise<Figures> {
  await page.evaluate(fillPlaylist, SONGS)
  await giveTones(page)
  await press(page, 'Create Room')
  await page.getByPlaceholder('Enter your room name').fill('Plak Dolabı')
  await press(page, 'Create Room')
  await press(page, 'Seat 1')
  await page.getByText('Take Seat').click()
  await press(page, 'host options')
  await press(page, 'Music')
  // The total appears with the number of songs written to storage above, so the scrolling does not
  // begin on a list that is still empty.
  await page.getByText(`Total: ${SONGS} tracks`).waitFor()
  await page.waitForTimeout(SETTLE_MS)
  const lengths = await page.evaluate(scrollUpAndDown, WINDOW_MS)
  return { 'Late frames while the library is scrolled, in %': [lateShare(lengths), 5] }
}

await measure(buildWeb({ dev: false }), '', async (measured) => {
  const { control, page } = measured
  await page.setViewportSize({ width: 390, height: 844 })
  // Before the home page first asks for rooms: the fullest stand on top.
  await control.press('Fill a room', { room: ROOM, people: PEOPLE })
  await signInAyse(page)
  // An init script runs only in pages loaded after it was added, hence the reload that follows.
  await page.addInitScript({ path: join(import.meta.dirname, 'watchRoom.js') })
  await page.reload()
  await press(page, ROOM)
  await openVideo(measured, LONGEST)
  await control.press('Somebody plays music', { room: ROOM, song: 'Last Ferry Home', does: 'play' })
  await page.getByRole('group', { name: 'Now playing' }).waitFor()
  await page.waitForTimeout(2 * SETTLE_MS)

  const room = {
    ...(await frames(measured)),
    ...(await redraws(measured)),
    ...(await together(measured)),
    ...(await memory(measured)),
  }
  await press(page, 'exit')
  await page.getByText('Exit', { exact: true }).click()
  report([{ ...room, ...(await library(measured)) }])
})
