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
  from?: 'gallery' | 'camera'
  /** From 0 to 1, of pictures that are written anew. */
  quality?: number
  /** Longer pictures are made smaller. Animated ones stay as they are. */
  maxSide?: number
  maxBytes?: number
}

/**
 * Lets somebody choose pictures or videos. [] when they changed their mind. Fails with `code` "NO_ACCESS" without
 * the right to use the camera, "TOO_LARGE" above `maxBytes`, "UNREADABLE" for anything but a picture or video.
 */
export type PickMedia = (options: PickOptions) => Promise<PickedFile[]>
