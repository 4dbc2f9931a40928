import { createRequire } from 'node:module'
import sharp from 'sharp'

const fontfile = createRequire(import.meta.url).resolve('@expo-google-fonts/inter/900Black/Inter_900Black.ttf')

/** A line in the app's own letters, whatever fonts this machine has: `width` units wide around `x`, with its top at `y`. */
export async function letters(text: string, x: number, y: number, width: number): Promise<string> {
  const words = { text: `<span foreground="white">${text}</span>`, rgba: true, font: 'Inter Black', fontfile, dpi: 900 }
  const { data, info } = await sharp({ text: words }).png().toBuffer({ resolveWithObject: true })
  const height = (width * info.height) / info.width
  return `<image x="${x - width / 2}" y="${y}" width="${width}" height="${height}" href="data:image/png;base64,${data.toString('base64')}"/>`
}
