import { type ReactNode, useSyncExternalStore } from 'react'
import { View, type ViewProps } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'

export const KeyboardProvider = ({ children }: { children: ReactNode }) => children

/** A browser brings the focused field into view by itself. */
export function KeyboardArea({ top: _top, ...props }: ViewProps & { top?: number }) {
  return <View {...props} />
}

export const useIosKeyboardPad = () => 0

/** A phone's browser keeps the page as tall as it was and lays the keyboard over its foot. */
export function useFootPad(): number {
  const { bottom } = useSafeAreaInsets()
  return useKeyboardHeight() || bottom
}

export const useKeyboardHeight = () => useSyncExternalStore(followViewport, coveredHeight)

function followViewport(look: () => void): () => void {
  const view = window.visualViewport
  view?.addEventListener('resize', look)
  view?.addEventListener('scroll', look)
  return () => {
    view?.removeEventListener('resize', look)
    view?.removeEventListener('scroll', look)
  }
}

function coveredHeight(): number {
  const view = window.visualViewport
  // Whoever zooms in sees less of the page too.
  if (view?.scale !== 1) return 0
  return Math.max(0, Math.round(window.innerHeight - view.height - view.offsetTop))
}

/** Browsers don't tell. */
export const onKeyboardHide = (_run: () => void) => () => {}
