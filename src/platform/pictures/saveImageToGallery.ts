import { File, Paths } from 'expo-file-system'
import { Album, Asset, requestPermissionsAsync } from 'expo-media-library'
import { Platform } from 'react-native'
import { galleryFileName } from './galleryFileName'
import type { SaveImageToGallery } from './saveImageToGallery.types'

const ALBUM = 'YuvoLive'

export const saveImageToGallery: SaveImageToGallery = async (url) => {
  const file = new File(Paths.cache, galleryFileName(url))
  try {
    // To add pictures, not to see theirs.
    const { granted } = await requestPermissionsAsync(true)
    if (!granted) return false
    // A photo on its way lies on this phone.
    if (url.startsWith('file:')) await new File(url).copy(file)
    else await File.downloadFileAsync(url, file)
    await addToGallery(file.uri)
    return true
  } catch {
    return false
  } finally {
    if (file.exists) file.delete()
  }
}

/** On iPhones an album would need the right to see all pictures. */
async function addToGallery(uri: string): Promise<void> {
  if (Platform.OS === 'ios') return void (await Asset.create(uri))
  const album = await Album.get(ALBUM)
  await (album ? Asset.create(uri, album) : Album.create(ALBUM, [uri]))
}
