export type PickedFile = {
  uri: string
  /** Empty when the phone gives none. */
  name: string
  /** True content type, whatever the address looks like. */
  type: string
  size: number
  width: number
  height: number
  /** Milliseconds, of videos. */
  duration?: number
}

export type PickOptions = {
  kinds: readonly ('image' | 'video')[]
  max?: number
  /** More than `max` fail, in place of being left out without a word. */
  tellsTooMany?: boolean
  from?: 'gallery' | 'camera'
  /** From 0 to 1, of pictures that are written anew. */
  quality?: number
  /**
   * Photos are drawn anew, the longer side at most this long, without the place they were taken at. Animated ones stay as
   * they are. Null for those that will be cut, which does the same, and for films.
   */
  maxSide: number | null
  /** On phones of photos as they are drawn anew, in browsers of the file that was chosen. */
  maxBytes?: number
  /** Of videos. A camera stops by itself. */
  maxMs?: number
}

/**
 * Lets somebody choose pictures or videos, or make them. [] when they changed their mind. Fails with `code` "NO_ACCESS"
 * without the right to use the camera, "BLOCKED" if they won't be asked again, "NO_CAMERA" where there is none,
 * "TOO_MANY" if `tellsTooMany`, "TOO_LARGE" above `maxBytes`, "TOO_LONG" above `maxMs`, "UNREADABLE" for anything but a
 * picture or video.
 */
export type PickMedia = (options: PickOptions) => Promise<PickedFile[]>

/** What was picked or filmed while Android had ended the app to make room for the camera. Once, after the next start. */
export type TakeLostMedia = () => Promise<PickedFile[]>
