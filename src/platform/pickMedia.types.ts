export type PickedFile = {
  uri: string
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
  quality?: number
  /** Longer pictures are made smaller. */
  maxSide?: number
  maxBytes?: number
}

/** Lets somebody choose pictures or videos. [] when they changed their mind. */
export type PickMedia = (options: PickOptions) => Promise<PickedFile[]>
