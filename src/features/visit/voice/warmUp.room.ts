import { definePreference } from '@/core/preferences'
import { visit } from '../visit'
import { voiceConfig, voiceEvents } from './voiceLink'

/** Where voice was last. Asking there early saves the next connection a moment. */
const lastVoiceServer = definePreference('lastLiveKitHttpUrl', '')

visit.onStart(async () => {
  const url = await lastVoiceServer.get()
  if (url.startsWith('http')) fetch(url, { method: 'HEAD', mode: 'no-cors' }).catch(() => {})
})

voiceEvents.on('connected', () => {
  const url = voiceConfig()?.serverUrl.replace(/^wss/, 'https')
  if (url && url !== lastVoiceServer.now()) lastVoiceServer.set(url)
})
