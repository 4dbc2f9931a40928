import { Platform } from 'react-native'

/** On Android, a web page that begins to sound halts the videos of all others. One that never sounds leaves them alone. */
export const pagesHaltEachOther = Platform.OS === 'android'
