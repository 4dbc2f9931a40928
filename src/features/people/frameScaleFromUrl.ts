export const DEFAULT_FRAME_SCALE = 1.35

/** How much larger than the avatar its frame is drawn: "fs" in the frame's address, from 1 to 3. */
export function frameScaleFromUrl(url: string | null | undefined): number {
  const [address = ''] = (url ?? '').split('#')
  const query = address.includes('?') ? address.slice(address.indexOf('?') + 1) : ''
  // Only the first "fs" counts, readable or not.
  const parameter = query.split('&').find((part) => part === 'fs' || part.startsWith('fs='))
  const scale = Number.parseFloat(parameter?.slice('fs='.length) ?? '')
  return scale >= 1 && scale <= 3 ? scale : DEFAULT_FRAME_SCALE
}
