import { AccessibilityInfo } from 'react-native'
import { isTyping } from './isTyping'
import type { TakeFocus } from './takeFocus.types'

export const takeFocus: TakeFocus = (view) => {
  if (view && !isTyping()) AccessibilityInfo.sendAccessibilityEvent(view, 'focus')
}
