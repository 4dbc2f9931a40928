import type { CopyText } from './copyText.types'

/** Pages from elsewhere than this machine have a clipboard only over HTTPS. */
export const copyText: CopyText = async (text) => {
  if (!navigator.clipboard) return false
  return navigator.clipboard.writeText(text).then(
    () => true,
    () => false,
  )
}
