const pictures = new Map()

/** For canvases, which draw again and again: null until it is there. */
export function pictureOf(address) {
  if (!pictures.has(address)) pictures.set(address, Object.assign(new Image(), { src: address }))
  const picture = pictures.get(address)
  return picture.complete && picture.naturalWidth > 0 ? picture : null
}
