import type { VoiceTuning } from '@protocol/room'

export type TuningCall = readonly [operation: string, ...values: unknown[]]

const BANDS = 10
const aecModes = ['aec3', 'ai', 'hybrid']
const noiseEngines = ['rnnoise', 'dtln', 'deepfilter']

const isNumber = (value: unknown): value is number => typeof value === 'number'
const orFull = (value: unknown) => (isNumber(value) && !Number.isNaN(value) ? value : 100)
const aboveZero = (value: unknown) => (isNumber(value) && value > 0 ? value : 0)
const clamp = (value: number, to: number) => Math.min(Math.max(value, 0), to)

/** Where voices are set one by one: 0 to 1. */
export const playbackGain = ({ playbackVolume }: VoiceTuning): number => clamp(orFull(playbackVolume) / 100, 1)

/** What the audio module of Android phones is told. */
export function tuningCalls(tuning: VoiceTuning): TuningCall[] {
  const { playbackEqualizer, playbackTrebleCutDb, aecMode, strongNoiseEngine, aecDominantNearendEnr } = tuning
  const { aecNearendHfTransparent, aecNearendHfSuppress, aiAecModel } = tuning
  const bands = playbackEqualizer?.bands?.length === BANDS ? playbackEqualizer.bands : Array<number>(BANDS).fill(0)
  const isEqualized = playbackEqualizer?.enabled === true && bands.some((band) => band !== 0)

  const calls: TuningCall[] = [
    ['setRenderVolume', orFull(tuning.playbackVolume)],
    ['setSpeakerVolumeCap', orFull(tuning.speakerVolumeCap)],
    ['setTrebleCut', isEqualized ? 0 : playbackTrebleCutDb || 0],
    ['setEqualizer', isEqualized, bands],
    ['setMicGain', clamp(orFull(tuning.micVolume) / 100, 1)],
    ['setStrongNoiseIntensity', clamp(orFull(tuning.strongNoiseIntensity), 100)],
  ]
  if (isNumber(aecNearendHfTransparent) && isNumber(aecNearendHfSuppress)) {
    calls.push(['setAecNearendHfThresholds', aboveZero(aecNearendHfTransparent), aboveZero(aecNearendHfSuppress)])
  }
  if (isNumber(aecDominantNearendEnr)) calls.push(['setAecDominantNearendEnr', aboveZero(aecDominantNearendEnr)])
  if (isNumber(aiAecModel)) {
    const { aiAecHybridTransparent, aiAecHybridSuppress, aiAecBudgetMs } = tuning
    const others = [aiAecHybridTransparent, aiAecHybridSuppress, aiAecBudgetMs].map(aboveZero)
    calls.push(['setAiAecConfig', aiAecModel, ...others])
  }
  if (aecModes.includes(aecMode ?? '')) calls.push(['setAecMode', aecMode])
  if (noiseEngines.includes(strongNoiseEngine ?? '')) calls.push(['setStrongNoiseEngine', strongNoiseEngine])
  return calls
}
