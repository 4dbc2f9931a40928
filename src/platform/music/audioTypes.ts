/** Endings of the songs that can be played. */
const types = new Map([
  ['mp3', 'audio/mpeg'],
  ['wav', 'audio/wav'],
  ['ogg', 'audio/ogg'],
  ['m4a', 'audio/mp4'],
  ['aac', 'audio/aac'],
  ['flac', 'audio/flac'],
])

export const AUDIO_EXTENSIONS = [...types.keys()].map((ending) => `.${ending}`)

/** The ending of "song.MP3" is "mp3"; a name without a dot is one as a whole. */
export const fileExt = (fileName: string): string => fileName.slice(fileName.lastIndexOf('.') + 1).toLowerCase()

export const getMime = (fileName: string): string => types.get(fileExt(fileName)) ?? 'audio/mpeg'

export const isSong = (fileName: string): boolean => types.has(fileExt(fileName))
