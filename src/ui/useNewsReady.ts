import { useState } from 'react'
import { useAfter } from '@/core/useAfter'
import { isPressing } from '@/platform/screen/isPressing'
import { SURPRISE_MS } from './sheets/pressShield'

const AGAIN_MS = 100

/**
 * For what comes by itself and lies in front of other buttons. False at first: whoever presses by then, or has a finger
 * down, means what lies below.
 */
export function useNewsReady(): boolean {
  const [isReady, setReady] = useState(false)
  const [tries, setTries] = useState(0)
  const look = () => (isPressing() ? setTries(tries + 1) : setReady(true))
  useAfter(!isReady && (tries === 0 ? SURPRISE_MS : AGAIN_MS), look, tries)
  return isReady
}
