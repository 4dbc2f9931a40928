/*
 * Builds the HTML of the video site as plain strings: one frame with a search field, filled either
 * with a list of tiles or with one clip and the others below it. Links are relative, so the pages
 * work under any prefix as long as they lie side by side with the styles, script and pictures.
 */
import { type Clip, clips } from './clips'

const marks: Record<string, string> = { '&': '&amp;', '<': '&lt;', '"': '&quot;' }
/**
 * Enough for text and for attributes in double quotes; one in single quotes would need its own
 * mark here.
 */
const escaped = (text: string) => text.replace(/[&<"]/g, (mark) => marks[mark] ?? '')

const page = (title: string, content: string, search = '') => `<!doctype html>
<html lang="en">
  <meta charset="utf-8">
  <meta name="viewport" content="width=device-width, initial-scale=1">
  <title>${escaped(title)}</title>
  <link rel="icon" href="data:,">
  <link rel="stylesheet" href="site.css">
  <form action="results" role="search">
    <input name="q" type="search" value="${escaped(search)}" placeholder="Search" aria-label="Search">
    <button>Search</button>
  </form>
  <main>${content}</main>
  <script src="site.js"></script>
</html>`

/**
 * 65 seconds become 1:05.
 */
const lengthOf = ({ seconds }: Clip) => `${Math.floor(seconds / 60)}:${String(seconds % 60).padStart(2, '0')}`

const picture = (clip: Clip) =>
  `<figure><img src="vi/${clip.vid}/hqdefault.jpg" alt=""><figcaption>${lengthOf(clip)}</figcaption></figure>`

const tiles = (shown: readonly Clip[]) =>
  shown.map((clip) => `<a href="watch?v=${clip.vid}">${picture(clip)}${clip.title}</a>`).join('')

/** All videos, or what somebody searches for. */
export function listPage(search = ''): string {
  // An empty search is part of any title, so it finds all clips.
  const found = clips.filter(({ title }) => title.toLowerCase().includes(search.trim().toLowerCase()))
  return page('Sample videos', tiles(found) || '<p>No videos found</p>', search)
}

export const watchPage = (clip: Clip): string =>
  page(
    clip.title,
    `<div class="watched">${picture(clip)}</div><h1>${clip.title}</h1><p>A sample of the development server</p>
    ${tiles(clips.filter((other) => other !== clip))}`,
  )
