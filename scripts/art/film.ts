import { spawn, spawnSync } from 'node:child_process'
import { mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import type { Pixels } from './canvas'

export const canFilm = spawnSync('ffmpeg', ['-version']).status === 0

type Side = 'left' | 'right' | 'topright' | undefined

/** How wide the whole film is, and where in it picture and mask begin. The mask at the top right is half as large. */
const layouts = {
  none: { share: 1, picture: 0, mask: 0, step: 0 },
  right: { share: 2, picture: 0, mask: 1, step: 1 },
  left: { share: 2, picture: 1, mask: 0, step: 1 },
  topright: { share: 1.5, picture: 0, mask: 1, step: 2 },
}

/**
 * One frame, the picture with its mask beside it in grey. The picture lies on black: its soft edges have as much less
 * colour as they have less opacity, which is how graphics chips mix it with what lies behind.
 */
function packed({ width, height, data }: Pixels, side: Side): Uint8Array {
  const { share, picture, mask, step } = layouts[side ?? 'none']
  const row = width * share
  const rgb = new Uint8ClampedArray(row * height * 3)
  for (let y = 0; y < height; y++) {
    for (let x = 0; x < width; x++) {
      const from = (y * width + x) * 4
      const to = (y * row + picture * width + x) * 3
      let cover = data[from + 3] ?? 0
      for (let c = 0; c < 3; c++) {
        const colour = data[from + c] ?? 0
        rgb[to + c] = colour * 255
        if (colour > cover) cover = colour
      }
      if (!step || x % step || y % step) continue
      const at = ((y / step) * row + mask * width + x / step) * 3
      rgb.fill(cover * 255, at, at + 3)
    }
  }
  return new Uint8Array(rgb.buffer)
}

type Film = { frames: Iterable<Pixels>; fps: number; side: Side; sound?: Uint8Array; quality?: number }

/** An mp4 that phones and browsers play. The same frames always give the same file. */
export async function encodeFilm({ frames, fps, side, sound, quality = 27 }: Film): Promise<Uint8Array> {
  const folder = mkdtempSync(join(tmpdir(), 'film-'))
  const [wav, mp4] = [join(folder, 'sound.wav'), join(folder, 'film.mp4')]
  if (sound) writeFileSync(wav, sound)
  let ffmpeg: ReturnType<typeof spawn> | undefined
  let ended: Promise<unknown> | undefined
  for (const canvas of frames) {
    if (!ffmpeg) {
      const size = `${canvas.width * layouts[side ?? 'none'].share}x${canvas.height}`
      const input = `-f rawvideo -pix_fmt rgb24 -s ${size} -r ${fps} -i -`
      const audio = sound ? `-i ${wav} -c:a aac -b:a 96k` : ''
      const video = `-c:v libx264 -preset slow -crf ${quality} -threads 4 -vf scale=out_color_matrix=bt709 -colorspace bt709 -color_primaries bt709 -color_trc bt709 -pix_fmt yuv420p`
      const file = `-fflags +bitexact -flags:v +bitexact -flags:a +bitexact -movflags +faststart ${mp4}`
      ffmpeg = spawn('ffmpeg', `-loglevel error -y ${input} ${audio} ${video} ${file}`.split(' ').filter(Boolean), {
        stdio: ['pipe', 'inherit', 'inherit'],
      })
      const running = ffmpeg
      ended = new Promise((resolve, reject) => {
        running.on('error', reject)
        running.on('close', (code) => (code ? reject(new Error(`ffmpeg ended with ${code}.`)) : resolve(code)))
      })
    }
    const pipe = ffmpeg.stdin
    if (pipe && !pipe.write(packed(canvas, side))) await new Promise((resolve) => pipe.once('drain', resolve))
  }
  ffmpeg?.stdin?.end()
  await ended
  const bytes = readFileSync(mp4)
  rmSync(folder, { recursive: true })
  return bytes
}
