import { useEffect, useLayoutEffect, useState } from 'react'
import { isTyping, onTypingEnd } from '@/platform/screen/isTyping'
import { onSessionEnd } from './buses'

/** What people are busy with. Whoever types needn't say so: the keyboard does. */
type Activity = 'game' | 'film' | 'payment' | 'sheet' | 'notice'

/** In a busy room films never end: nothing waits longer for them. */
const FILMS_MS = 15_000
/** A press that ends one activity ends first itself, and often begins the next. */
const BETWEEN_MS = 300

const running = new Set<{ activity: Activity }>()
/** What comes by itself, one after the other. Whoever asks first comes first. */
let line: readonly { show: () => void; words?: string; isShown: boolean }[] = []
let timer: ReturnType<typeof setTimeout> | undefined
/** Since when nothing else than films has kept the next one waiting. */
let filmsSince: number | null = null

onSessionEnd(() => {
  line = []
})
onTypingEnd(() => wake())

/** Until the returned function is called. Widgets take `useBusy`. */
export function begin(activity: Activity): () => void {
  const mine = { activity }
  running.add(mine)
  wake()
  return () => {
    running.delete(mine)
    wake()
  }
}

/** With the drawing itself, so that nothing slips in between one activity and the next. */
export function useBusy(activity: Activity, isOn: boolean): void {
  useLayoutEffect(() => (isOn ? begin(activity) : undefined), [activity, isOn])
}

/** Shows it in its turn, when nobody is busy. The returned function lets the next one come, or gives up the place. */
export function takeTurn(show: () => void, words?: string): () => void {
  const mine = { show, words, isShown: false }
  line = [...line, mine]
  wake()
  return () => {
    line = line.filter((other) => other !== mine)
    wake()
  }
}

/** The same for news, which tell by themselves when they have been read. Until then, the same words don't come again. */
export function showInTurn(words: string, show: () => Promise<unknown>): void {
  if (line.some((other) => other.words === words)) return
  const end = takeTurn(() => void show().finally(end), words)
}

/** The same for widgets: true from their turn on, for as long as they want it. */
export function useTurn(wants: boolean): boolean {
  const [isMine, setMine] = useState(false)
  useEffect(() => {
    if (!wants) return
    const end = takeTurn(() => setMine(true))
    return () => {
      end()
      setMine(false)
    }
  }, [wants])
  return wants && isMine
}

function wake(ms = BETWEEN_MS): void {
  clearTimeout(timer)
  timer = setTimeout(look, ms)
}

function look(): void {
  const [first] = line
  const isFree = !isTyping() && [...running].every(({ activity }) => activity === 'film')
  if (!first || first.isShown || !isFree) {
    filmsSince = null
    return
  }
  filmsSince ??= Date.now()
  const patience = running.size > 0 ? filmsSince + FILMS_MS - Date.now() : 0
  if (patience > 0) wake(patience)
  else {
    filmsSince = null
    first.isShown = true
    first.show()
  }
}
