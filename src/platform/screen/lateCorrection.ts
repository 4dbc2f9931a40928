import type { RefObject } from 'react'
import type { TextInput } from 'react-native'

/** Only iPhones have them: see `lateCorrection.ios.ts`. */
export const isLateCorrection = (_text: string, _value?: string): boolean => false

export const expectCorrection = (_by?: 'answer'): void => {}

export const useClearAgain = (_value: string, _field?: RefObject<TextInput | null>): void => {}
