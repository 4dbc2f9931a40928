import { pushToast } from '@/features/notifications/toasts'
import { roomSettings } from '@/features/visit/roomSettings'
import { addRoomState, useRoom } from '@/features/visit/useRoom'
import { visit } from '@/features/visit/visit'
import { aiEcho, type EchoMode, isEchoMode } from '@/features/visit/voice/aiEcho'
import { renewMicrophone } from '@/features/visit/voice/microphone'
import { voiceConfig, voiceEvents } from '@/features/visit/voice/voiceLink'
import { i18n } from '@/i18n/i18n'
import { audioDevice } from '@/platform/voice/audioDevice'

declare module '@/features/visit/useRoom' {
  interface RoomState {
    /** The switch in the room's menu. Phones without it show none. */
    aiEcho: { isAvailable: boolean; isOn: boolean }
  }
}
addRoomState({ aiEcho: { isAvailable: false, isOn: false } })

const { echo } = audioDevice

let isReady = false
let isBlocked = false
let serverMode: EchoMode = 'aec3'

const choiceOf = (text: string) => (text === '' ? null : text === 'on')

function apply(mode?: unknown): void {
  if (isEchoMode(mode)) serverMode = mode
  if (!isReady) return
  const { isOn, isPreferred } = aiEcho({ choice: choiceOf(roomSettings.aiEcho.now()), serverMode, isBlocked })
  useRoom.setState(({ aiEcho }) => ({ aiEcho: { ...aiEcho, isOn } }))
  echo.setPreferred(isPreferred)
}

visit.onStart(async () => {
  const { signal } = visit
  if (!(await echo.isAvailable()) || signal.aborted) return
  useRoom.setState({ aiEcho: { isAvailable: true, isOn: false } })
  const choice = choiceOf(await roomSettings.aiEcho.get())
  const state = await echo.state()
  if (signal.aborted) return
  isBlocked = state.isBlocked
  echo.setChoice(choice)
  isReady = true
  apply(voiceConfig() ? undefined : state.mode)
})

// Each connection may bring another mode.
voiceEvents.on('connected', () => apply(voiceConfig()?.aecMode))

echo.onFailed((isHybrid) => {
  isBlocked = true
  if (isHybrid) return
  useRoom.setState(({ aiEcho }) => ({ aiEcho: { ...aiEcho, isOn: false } }))
  renewMicrophone()
})

/** The user's own choice. Part of it may need another start of the app. */
export async function chooseAiEcho(isOn: boolean): Promise<void> {
  roomSettings.aiEcho.set(isOn ? 'on' : 'off')
  await echo.setChoice(isOn)
  if (isOn) {
    await echo.clearBlock()
    isBlocked = false
  }
  apply()
  const { isHybrid, isRunning } = await echo.state()
  const t = i18n.bind('liveRoom')
  if (isOn ? serverMode === 'hybrid' && !isHybrid : isHybrid) {
    const message = t(isOn ? 'menu.effect.aiEchoRestartOn' : 'menu.effect.aiEchoRestartOff')
    pushToast({ type: 'info', title: t('menu.effect.aiEcho'), message })
  }
  if (!isHybrid || (isOn && !isRunning)) renewMicrophone()
}
