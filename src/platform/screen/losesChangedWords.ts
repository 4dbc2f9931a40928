import { Platform } from 'react-native'

/** Whether a keyboard loses track of a word whose letters change their case while it is typed, and then writes it twice. */
export const losesChangedWords = Platform.OS === 'android'
