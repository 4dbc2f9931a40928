import { EQ_BANDS, EQ_PRESETS, type EqPreset } from './eqPresets'

/** How a voice connection takes in what changes its microphone. */
export type SongMixer = {
  name: string
  processedTrack: MediaStreamTrack
  init(options: { track: MediaStreamTrack }): Promise<void>
  restart(options: { track: MediaStreamTrack }): Promise<void>
  destroy(): Promise<void>
}

type Desk = {
  /** Stays open: each voice connection closes its own, and the song must go on. */
  context: AudioContext
  player: HTMLAudioElement
  bands: readonly BiquadFilterNode[]
  /** Takes from a song what its strongest band gets on top, or it would crackle. */
  headroom: GainNode
  song: GainNode
  /** The own voice, on its way to the others. */
  voice: GainNode
}

const HERTZ: Record<(typeof EQ_BANDS)[number], number> = { '60': 60, '230': 230, '910': 910, '3k': 3000, '14k': 14_000 }
/** A change of loudness takes so many seconds: at once it would click. */
const SMOOTH_S = 0.02

let desk: Desk | null = null
const wanted = { volume: 0.5, isVoiceMuted: false, preset: 'Normal' as EqPreset }

/**
 * Where browsers mix the own songs: into the loudspeaker, and into the microphone beside the voice. Opened by the
 * first song, since it needs a touch, and costs something.
 */
export const mixingDesk = {
  isOpen: () => desk !== null,

  open(): Desk {
    desk ??= build()
    desk.context.resume().catch(() => {})
    return desk
  },

  /** 0 to 1. */
  setVolume(volume: number) {
    wanted.volume = volume
    if (desk) slide(desk.song, volume)
  },

  setPreset(preset: EqPreset) {
    wanted.preset = preset
    if (desk) tune(desk)
  },

  setVoiceMuted(isMuted: boolean) {
    wanted.isVoiceMuted = isMuted
    if (desk) desk.voice.gain.value = isMuted ? 0 : 1
  },

  /** For one microphone: what comes out of it is voice and song. */
  createMixer(): SongMixer {
    const { context, song, voice } = mixingDesk.open()
    const sum = context.createMediaStreamDestination()
    const [processedTrack] = sum.stream.getAudioTracks()
    if (!processedTrack) throw new Error('The browser mixes no sound.')
    song.connect(sum)
    voice.connect(sum)
    let microphone: MediaStreamAudioSourceNode | undefined
    const take = async ({ track }: { track: MediaStreamTrack }) => {
      microphone?.disconnect()
      microphone = context.createMediaStreamSource(new MediaStream([track]))
      microphone.connect(voice)
    }
    return {
      name: 'songs',
      processedTrack,
      init: take,
      restart: take,
      async destroy() {
        microphone?.disconnect()
        song.disconnect(sum)
        voice.disconnect(sum)
      },
    }
  },
}

function build(): Desk {
  const context = new AudioContext()
  const player = new Audio()
  const headroom = context.createGain()
  const bands = EQ_BANDS.map((band, i) => {
    const type = i === 0 ? 'lowshelf' : i === EQ_BANDS.length - 1 ? 'highshelf' : 'peaking'
    return new BiquadFilterNode(context, { type, frequency: HERTZ[band] })
  })
  const song = new GainNode(context, { gain: wanted.volume })
  const voice = new GainNode(context, { gain: wanted.isVoiceMuted ? 0 : 1 })
  const way: AudioNode[] = [context.createMediaElementSource(player), headroom, ...bands, song, context.destination]
  way.reduce((from, to) => from.connect(to))
  const built = { context, player, bands, headroom, song, voice }
  tune(built)
  return built
}

function tune({ bands, headroom }: Desk): void {
  const gains = EQ_PRESETS[wanted.preset]
  bands.forEach((band, i) => {
    band.gain.value = gains[i] ?? 0
  })
  headroom.gain.value = 10 ** (-Math.max(...gains) / 40)
}

const slide = ({ gain, context }: GainNode, value: number) => gain.setTargetAtTime(value, context.currentTime, SMOOTH_S)
