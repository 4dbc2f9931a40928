/** By the ending of its address, without regard to what follows it. */
export const isVideoUrl = (url: string | null | undefined): boolean =>
  /\.(mp4|m4v|mov|webm)$/i.test(url?.split(/[?#]/)[0] ?? '')
