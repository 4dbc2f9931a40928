import type { ReactNode } from 'react'
import { View, type ViewProps } from 'react-native'

export const KeyboardProvider = ({ children }: { children: ReactNode }) => children

/** A browser brings the focused field into view by itself. */
export function KeyboardArea(props: ViewProps) {
  return <View {...props} />
}

export const useIosKeyboardPad = (_enabled?: boolean) => 0
