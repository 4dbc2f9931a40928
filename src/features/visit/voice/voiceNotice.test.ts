import { expect, test, vi } from 'vitest'
import type { VoiceListener } from '@/platform/voice/voiceEngine.types'
import { VoiceError } from '@/platform/voice/voiceEngine.types'
import { useAlertStore } from '@/ui/sheets/alertStore'
import { visit } from '../visit'
import { connectVoice } from './voiceLink'

const service = vi.hoisted(() => ({ isAway: true }))
vi.mock('@/core/pages/navigation', () => ({ navigationRef: { isReady: () => false } }))
vi.mock('@/platform/voice/voiceEngine', () => ({
  createVoiceConnection: (_address: object, _capture: object, listener: VoiceListener) => ({
    async open() {
      if (service.isAway) throw new VoiceError('unreachable')
      listener.onState('connected')
    },
    setVolume() {},
    close: async () => {},
  }),
}))

test('the notice that voice has failed goes as soon as voice is there', async () => {
  const config = { serverUrl: 'wss://voice', token: 'token', roomName: 'room' }
  const seen = () => useAlertStore.getState()
  visit.begin()
  await connectVoice(config)
  await vi.waitFor(() => expect(seen()).toMatchObject({ phase: 'open', notice: { title: 'Voice Connection Failed' } }))

  service.isAway = false
  await connectVoice(config)
  await vi.waitFor(() => expect(seen().phase).toBe('hidden'))
})
