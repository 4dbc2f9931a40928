import { type ReactNode, type Ref, useEffect, useEffectEvent, useState } from 'react'
import { StyleSheet } from 'react-native'
import { API_BASE_URL } from '@/core/config'
import { WebPage } from '@/platform/WebPage'
import type { PageMessage, WebPageHandle } from '@/platform/WebPage.types'
import { readyProbe } from './gameBridge'
import { getFreshGameToken } from './gameToken'
import { readAddress, wholeAddress, withParameters } from './readAddress'

/** A game that says nothing for so long may never begin. */
const PATIENCE_MS = 45_000

export type GamePhase = 'loading' | 'slow' | 'ready' | 'noWebgl' | 'noToken' | 'failed'

type GamePageOptions = {
  /** Another one is another game: give the caller a `key`. */
  url: string
  /** For screen readers. */
  title: string
  /** What the page knows from the start, beside its token. */
  data?: Record<string, unknown>
  /** The address isn't complete yet. */
  wait?: boolean
  /** A script that runs before the page's own. */
  before?: string
  ref?: Ref<WebPageHandle>
  /** Whatever the page says beyond being ready. */
  onMessage: (message: PageMessage) => void
}

/** The page of a game, from the token to its first picture. Null until there is a token, and once it has failed. */
export function useGamePage({ url, title, data, wait = false, before, ref, onMessage }: GamePageOptions) {
  const first: GamePhase = readAddress(url).kind === 'web' ? 'loading' : 'failed'
  const [phase, setPhase] = useState<GamePhase>(first)
  const [launch, setLaunch] = useState<{ url: string; data: Record<string, unknown> } | null>(null)
  const [loadedAt, setLoadedAt] = useState(0)

  const isStarting = phase === 'loading' && !launch && !wait
  const start = useEffectEvent(async (signal: AbortSignal) => {
    const token = await getFreshGameToken().catch(() => null)
    if (signal.aborted) return
    if (!token) return setPhase('noToken')
    const globals = { YUVO: { token, apiUrl: wholeAddress(API_BASE_URL), ...data } }
    setLaunch({ url: withParameters(url, { token }), data: globals })
    setLoadedAt(Date.now())
  })
  useEffect(() => {
    if (!isStarting) return
    const end = new AbortController()
    start(end.signal)
    return () => end.abort()
  }, [isStarting])

  useEffect(() => {
    if (phase !== 'loading' || !loadedAt) return
    const timer = setTimeout(() => setPhase('slow'), loadedAt + PATIENCE_MS - Date.now())
    return () => clearTimeout(timer)
  }, [phase, loadedAt])

  const restart = (next: GamePhase) => {
    setPhase(next)
    setLaunch(null)
    setLoadedAt(0)
  }
  const retry = () => restart(first)
  const follow = (isLoading: boolean) => {
    if (!isLoading) return
    setPhase('loading')
    setLoadedAt(Date.now())
  }
  const hear = (message: PageMessage) => {
    if (message.type === 'GAME_READY') setPhase((now) => (now === 'noWebgl' ? now : 'ready'))
    else if (message.type === 'NO_WEBGL') setPhase('noWebgl')
    else onMessage(message)
  }

  const page: ReactNode = launch && (
    <WebPage
      ref={ref}
      url={launch.url}
      data={launch.data}
      before={before}
      after={readyProbe}
      label={title}
      allows={(address) => readAddress(address).kind === 'web'}
      onLoading={follow}
      // A game that runs proves that its page is there.
      onFail={() => phase !== 'ready' && restart('failed')}
      onGone={retry}
      onMessage={hear}
      style={styles.page}
    />
  )
  return { phase, page, retry }
}

const styles = StyleSheet.create({ page: { flex: 1 } })
