import { useRoom } from './useRoom'
import { setMusicActive } from './voice/microphone'
import { pressMicrophone, tellMic, toggleSound } from './voice/ownMute'
import { endSeat, sitAnew } from './voice/seatVoice'
import { chooseNoiseLevel, choosePhoneMode } from './voice/soundChoices'
import { connectVoice, disconnectVoice, joinPage, voiceEvents } from './voice/voiceLink'
import type { VoiceStatus } from './voice/voiceState'

/** The one way to the microphone and the voices of the room. */
export const roomVoice = {
  state: (): VoiceStatus['state'] => useRoom.getState().voice.state,
  /** Also while it is looking for its way back by itself. */
  isAlive: (): boolean => ['connected', 'reconnecting'].includes(roomVoice.state()),

  joinPage,
  connect: connectVoice,
  disconnect: disconnectVoice,
  /** After it was given up. */
  tryAgain: () => voiceEvents.emit('wanted'),
  sitAnew,
  endSeat,
  /** What has happened to the own microphone. It follows by itself. */
  tellMic,
  setMusicActive,
  /** The microphone button. */
  pressMicrophone,
  /** Of everybody else, for us alone. */
  toggleSound,

  /** What people choose for this device, and all later rooms. */
  chooseNoiseLevel,
  choosePhoneMode,
}
