/** Pictures and animations kept on the phone. Nothing here ever fails: without a copy the address itself serves. */
export type MediaCache = {
  preCacheMedia(url: string): Promise<void>
  /** Address of the copy on disk, else `url`. */
  resolveMediaUrl(url: string): Promise<string>
  clearMediaCache(): Promise<void>
}
