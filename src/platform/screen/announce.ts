import { AccessibilityInfo, AppState } from 'react-native'
import type { Announce } from './announce.types'

export const announce: Announce = (text) => {
  // A room goes on in the pocket, and its talk would get in the way of other apps.
  if (AppState.currentState === 'background') return
  AccessibilityInfo.announceForAccessibilityWithOptions(text, { queue: true })
}
