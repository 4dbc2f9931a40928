import { mediaTypeOf } from '@protocol/rules/mediaType'
import { loadPicture } from './browserPictures'
import { chooseFiles } from './chooseFiles'
import { pickFailure, refuseExcess, upToMax } from './pickFailure'
import type { PickedFile, PickMedia, PickOptions, TakeLostMedia } from './pickMedia.types'
import { redrawPhotos } from './redrawPhotos'

export const pickMedia: PickMedia = async (options) => {
  const files = upToMax(await choose(options), options)
  // The browser's own window doesn't look whether they are what they are called.
  const picked = await Promise.all(files.map((file) => toPickedFile(file, options)))
  return redrawPhotos(refuseExcess(picked, options), options)
}

export const takeLostMedia: TakeLostMedia = async () => []

/** For the image types by name, Safari turns HEIC, which few can show, into JPEG. */
const accepted = { image: 'image/jpeg,image/png,image/webp,image/gif', video: 'video/*' }

const choose = ({ kinds, max = 1, from }: PickOptions): Promise<File[]> =>
  chooseFiles({
    accept: kinds.map((kind) => accepted[kind]).join(),
    multiple: max > 1,
    capture: from === 'camera' ? 'environment' : undefined,
  })

async function toPickedFile(file: File, { kinds }: PickOptions): Promise<PickedFile> {
  const type = mediaTypeOf(new Uint8Array(await file.slice(0, 12).arrayBuffer())) ?? ''
  if (!kinds.some((kind) => type.startsWith(kind))) throw pickFailure('UNREADABLE')

  const uri = URL.createObjectURL(new Blob([file], { type }))
  const measures = await (type.startsWith('image') ? measurePicture(uri) : measureVideo(uri)).catch(() => {
    URL.revokeObjectURL(uri)
    throw pickFailure('UNREADABLE')
  })
  return { uri, name: file.name, type, size: file.size, ...measures }
}

async function measurePicture(uri: string) {
  const { naturalWidth: width, naturalHeight: height } = await loadPicture(uri)
  return { width, height }
}

function measureVideo(uri: string): Promise<{ width: number; height: number; duration: number }> {
  const video = document.createElement('video')
  return new Promise((resolve, reject) => {
    const measure = () => {
      const { videoWidth: width, videoHeight: height, duration } = video
      // What a browser has recorded tells its length only at the end.
      if (duration === Number.POSITIVE_INFINITY) video.currentTime = Number.MAX_SAFE_INTEGER
      else resolve({ width, height, duration: Math.round(duration * 1000) })
    }
    video.onloadedmetadata = () => {
      video.ondurationchange = measure
      measure()
    }
    video.onerror = reject
    video.preload = 'metadata'
    video.src = uri
  })
}
