import { mediaTypeOf } from '@protocol/rules/mediaType'
import { File, FileMode } from 'expo-file-system'
import { ImageManipulator, SaveFormat } from 'expo-image-manipulator'
import {
  type ImagePickerAsset,
  type ImagePickerOptions,
  launchCameraAsync,
  launchImageLibraryAsync,
  requestCameraPermissionsAsync,
  UIImagePickerPreferredAssetRepresentationMode,
} from 'expo-image-picker'
import { pickFailure, refuseLarge, smallerSize } from './pickFailure'
import type { PickedFile, PickMedia, PickOptions } from './pickMedia.types'

export const pickMedia: PickMedia = async (options) => {
  const { kinds, max = 1, from, quality = 1 } = options
  const { assets } = await open(from, {
    mediaTypes: kinds.map((kind) => `${kind}s` as const),
    quality,
    allowsMultipleSelection: max > 1,
    selectionLimit: max,
    orderedSelection: true,
    // Otherwise iPhones hand over HEIC, which neither browsers nor older phones can show.
    preferredAssetRepresentationMode: UIImagePickerPreferredAssetRepresentationMode.Compatible,
  })
  // Older galleries know no limit.
  const files = await Promise.all((assets ?? []).slice(0, max).map((asset) => toPickedFile(asset, options)))
  return refuseLarge(files, options)
}

async function open(from: PickOptions['from'], options: ImagePickerOptions) {
  if (from !== 'camera') return launchImageLibraryAsync(options)
  const { granted } = await requestCameraPermissionsAsync()
  if (!granted) throw pickFailure('NO_ACCESS')
  return launchCameraAsync(options)
}

/** Android tells type, size and name of the original, also when it wrote the picture anew: so the file is asked. */
async function toPickedFile(asset: ImagePickerAsset, { maxSide, quality }: PickOptions): Promise<PickedFile> {
  const { width, height, duration } = asset
  const type = typeOf(asset.uri) ?? asset.mimeType ?? 'application/octet-stream'
  const smaller = smallerSize({ type, width, height }, maxSide)
  const uri = smaller ? await resize(asset.uri, type, smaller, quality) : asset.uri
  const trueType = typeOf(uri) ?? type
  return {
    uri,
    name: nameFor(trueType, asset.fileName ?? ''),
    type: trueType,
    size: new File(uri).size,
    ...(smaller ?? { width, height }),
    ...(duration && { duration }),
  }
}

function typeOf(uri: string): string | undefined {
  const file = new File(uri).open(FileMode.ReadOnly)
  try {
    return mediaTypeOf(file.readBytes(12))
  } finally {
    file.close()
  }
}

const nameFor = (type: string, name: string): string =>
  type === 'image/jpeg' ? name.replace(/\.(?!jpe?g$)\w+$/i, '.jpg') : name

async function resize(uri: string, type: string, size: { width: number; height: number }, quality = 1) {
  const context = ImageManipulator.manipulate(uri).resize(size)
  const image = await context.renderAsync()
  const format = type === 'image/png' ? SaveFormat.PNG : SaveFormat.JPEG
  const saved = await image.saveAsync({ compress: quality, format })
  // They hold the whole picture in memory.
  context.release()
  image.release()
  return saved.uri
}
