import { StyleSheet, type TextStyle } from 'react-native'
import { runsFromTheRight } from '@/i18n/isolate'
import { alignsByLetters } from '@/platform/alignsByLetters'

/** After `paragraph`, for what people write in several lines. Android alone needs it. */
export const sideOf = (text = ''): TextStyle | false => !alignsByLetters && runsFromTheRight(text) && styles.right

const styles = StyleSheet.create({ right: { textAlign: 'right' } })
