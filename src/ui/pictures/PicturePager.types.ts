export type PicturePagerProps = {
  addresses: readonly string[]
  /** Where it opens; later it moves by itself and tells `onPage`. */
  page: number
  onPage: (page: number) => void
  onTap?: () => void
}
