import { Share } from 'react-native'
import type { ShareText } from './shareText.types'

export const shareText: ShareText = async (text) => {
  try {
    const { action } = await Share.share({ message: text })
    return action === Share.sharedAction ? 'shared' : 'cancelled'
  } catch {
    return 'failed'
  }
}
