/** The name that a saved picture gets: when, and what it is. */
export function galleryFileName(url: string): string {
  const [, ending = 'jpg'] = /\.(jpe?g|png|gif|webp)(?:[?#]|$)/i.exec(url) ?? []
  return `yuvolive_${Date.now()}.${ending.toLowerCase()}`
}
