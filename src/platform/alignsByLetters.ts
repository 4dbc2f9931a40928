import { Platform } from 'react-native'

/** Whether each paragraph begins at the side of its own letters by itself. Android begins them all at the left. */
export const alignsByLetters = Platform.OS !== 'android'
