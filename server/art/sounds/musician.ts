import OpusScript from 'opusscript'
import { encodeFrame, type VoiceFrame } from './murmur'
import { SONG_RATE, samplesOf, songList } from './songs'

/** 20 ms. */
const FRAME = SONG_RATE / 50
/** Voices beside it stay clear. */
const LOUDNESS = 0.5

const placeOf = (title: string) =>
  Math.max(
    0,
    songList.findIndex((song) => song.title === title),
  )

/** Plays the sample songs in turn, as a voice. `onNext` hears the title of each that follows. */
export function createMusician(onNext: (title: string) => void) {
  const encoder = new OpusScript(SONG_RATE, 1, OpusScript.Application.AUDIO)
  encoder.setBitrate(96_000)
  let place = 0
  let at = 0

  return {
    /** The one that plays already goes on. */
    choose(title: string) {
      if (placeOf(title) === place) return
      place = placeOf(title)
      at = 0
    },
    /** Made when it is due: a whole song at once would hold up everybody's voice for seconds. */
    nextFrame(): VoiceFrame | undefined {
      const samples = samplesOf(songList[place]?.name ?? '')
      if (!samples) return undefined
      const frame = encodeFrame(
        encoder,
        samples.subarray(at, at + FRAME).map((sample) => LOUDNESS * sample),
      )
      at += FRAME
      if (at + FRAME > samples.length) {
        place = (place + 1) % songList.length
        at = 0
        onNext(songList[place]?.title ?? '')
      }
      return frame
    },
  }
}

export type Musician = ReturnType<typeof createMusician>
