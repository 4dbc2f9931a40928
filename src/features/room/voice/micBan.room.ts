import { addRoomEvents } from '../session/roomSocket'
import { setVoice } from './voiceLink'

addRoomEvents({ 'account:mic_banned': ({ micBanned }) => setVoice({ isMicBanned: Boolean(micBanned) }) })
