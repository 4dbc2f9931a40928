import { mediaTypeOf } from '@protocol/rules/mediaType'
import { File, type FileHandle, FileMode } from 'expo-file-system'
import {
  getPendingResultAsync,
  type ImagePickerAsset,
  type ImagePickerOptions,
  launchCameraAsync,
  launchImageLibraryAsync,
  requestCameraPermissionsAsync,
  UIImagePickerControllerQualityType,
  UIImagePickerPreferredAssetRepresentationMode,
  VideoExportPreset,
} from 'expo-image-picker'
import { Platform } from 'react-native'
import { returnSound } from '../sound/soundBeside'
import { roomSound } from '../voice/roomSound'
import { forgetPlace } from './forgetPlace'
import { pickFailure, refuseExcess, upToMax } from './pickFailure'
import type { PickedFile, PickMedia, PickOptions, TakeLostMedia } from './pickMedia.types'
import { nameFor, redrawPhotos } from './redrawPhotos'

export const pickMedia: PickMedia = async (options) => {
  const { kinds, max = 1, maxSide, quality = 1 } = options
  const { assets } = await open(options, {
    mediaTypes: kinds.map((kind) => `${kind}s` as const),
    // What is drawn anew afterwards needn't be written twice.
    quality: maxSide ? 1 : quality,
    allowsMultipleSelection: max > 1,
    selectionLimit: max,
    orderedSelection: true,
    // Otherwise iPhones hand over HEIC, which neither browsers nor older phones can show.
    preferredAssetRepresentationMode: UIImagePickerPreferredAssetRepresentationMode.Compatible,
    // The same for videos: MP4 in place of MOV.
    videoExportPreset: VideoExportPreset.H264_1920x1080,
  })
  const files = upToMax(assets ?? [], options).map(toPickedFile)
  return refuseExcess(await redrawPhotos(files, options), options)
}

export const takeLostMedia: TakeLostMedia = async () => {
  const result = await getPendingResultAsync()
  return result && 'assets' in result ? (result.assets ?? []).map(toPickedFile) : []
}

async function open({ from, kinds, maxMs = 0 }: PickOptions, options: ImagePickerOptions) {
  if (from !== 'camera') return launchImageLibraryAsync(options)
  const { granted, canAskAgain } = await requestCameraPermissionsAsync()
  if (!granted) throw pickFailure(canAskAgain ? 'NO_ACCESS' : 'BLOCKED')
  const film = () =>
    launchCameraAsync({
      ...options,
      videoMaxDuration: maxMs / 1000,
      // Only iPhones follow it.
      videoQuality: UIImagePickerControllerQualityType.Medium,
    }).catch((error) => {
      throw error.code === NO_APP ? pickFailure('NO_CAMERA') : error
    })
  return Platform.OS === 'ios' && kinds.includes('video') ? besideRoom(film) : film()
}

/** One name for all: of a camera that opens twice, the phone tells one end. */
const CAMERA = 'the camera'

/** An iPhone films within the app: a room would hear what is said, and sound in the video. */
async function besideRoom<Result>(film: () => Promise<Result>): Promise<Result> {
  try {
    await roomSound.take(CAMERA)
    return await film()
  } finally {
    returnSound(CAMERA)
  }
}

/** Android has no app that takes pictures. */
const NO_APP = 'ERR_MISSING_ACTIVITY_TO_HANDLE_INTENT'

/** Android tells type, size and name of the original, also when it wrote the picture anew: so the file is asked. */
function toPickedFile({ uri, mimeType, fileName, width, height, duration }: ImagePickerAsset): PickedFile {
  const type = typeOf(uri) ?? mimeType ?? 'application/octet-stream'
  const { size } = new File(uri)
  if (type.startsWith('video/')) forgetPlaceIn(uri, size)
  return { uri, name: nameFor(type, fileName ?? ''), type, size, width, height, ...(duration && { duration }) }
}

const typeOf = (uri: string): string | undefined =>
  inFile(uri, FileMode.ReadOnly, (file) => mediaTypeOf(file.readBytes(12)))

/** In the copy: the film in the gallery keeps its notes. */
function forgetPlaceIn(uri: string, size: number): void {
  try {
    inFile(uri, FileMode.ReadWrite, (film) => forgetPlace(film, size))
  } catch {
    // Better with its notes than not at all.
  }
}

function inFile<Result>(uri: string, mode: FileMode, use: (file: FileHandle) => Result): Result {
  const file = new File(uri).open(mode)
  try {
    return use(file)
  } finally {
    file.close()
  }
}
