/** How the files begin. Videos and newer pictures share one container, which names its kind after "ftyp". */
const beginnings: [RegExp, string][] = [
  [/^\xff\xd8\xff/, 'image/jpeg'],
  [/^\x89PNG/, 'image/png'],
  [/^GIF8/, 'image/gif'],
  [/^RIFF.{4}WEBP/s, 'image/webp'],
  [/^.{4}ftyp(hei|hev|mif1|msf1)/s, 'image/heic'],
  [/^.{4}ftypavi/s, 'image/avif'],
  [/^.{4}ftypqt/s, 'video/quicktime'],
  [/^.{4}ftyp(?!M4A)/s, 'video/mp4'],
  [/^.E\xdf\xa3/s, 'video/webm'],
]

/** The content type of a picture or video by its first 12 bytes, whatever its name says. */
export function mediaTypeOf(head: Uint8Array): string | undefined {
  const text = String.fromCharCode(...head.subarray(0, 12))
  return beginnings.find(([beginning]) => beginning.test(text))?.[1]
}
