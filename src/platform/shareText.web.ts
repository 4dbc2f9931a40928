import { copyText } from './copyText'
import type { ShareText } from './shareText.types'

/** Only some browsers have a list of apps to share with. */
export const shareText: ShareText = async (text) => {
  if (navigator.share) {
    try {
      await navigator.share({ text })
      return 'shared'
    } catch (error) {
      if (error instanceof DOMException && error.name === 'AbortError') return 'cancelled'
    }
  }
  return (await copyText(text)) ? 'copied' : 'failed'
}
