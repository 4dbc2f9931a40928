import { galleryFileName } from './galleryFileName'
import type { SaveImageToGallery } from './saveImageToGallery.types'

/** A download. Fetched first: only then is it known that there is a picture. */
export const saveImageToGallery: SaveImageToGallery = async (url) => {
  try {
    const response = await fetch(url)
    if (!response.ok) return false
    const link = document.createElement('a')
    link.href = URL.createObjectURL(await response.blob())
    link.download = galleryFileName(url)
    link.click()
    // Safari and Firefox read it only after the click.
    setTimeout(() => URL.revokeObjectURL(link.href), 60_000)
    return true
  } catch {
    return false
  }
}
