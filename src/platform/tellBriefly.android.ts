import { ToastAndroid } from 'react-native'
import type { TellBriefly } from './tellBriefly.types'

export const tellBriefly: TellBriefly = (text) => ToastAndroid.show(text, ToastAndroid.SHORT)
