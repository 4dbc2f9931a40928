import { Clipboard } from 'react-native'
import type { CopyText } from './copyText.types'

export const copyText: CopyText = async (text) => {
  Clipboard.setString(text)
  return true
}
