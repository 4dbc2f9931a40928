import { handleJoinRoom, whenJoinIsFree } from '../door/joinRoom'
import { roomVoice } from '../roomVoice'
import { visit } from '../visit'
import { setVoice, voiceEvents } from '../voice/voiceLink'

const MAX_ATTEMPTS = 5
const FIRST_MS = 1500
const LONGEST_MS = 15_000

/** Since voice was last well. */
let attempts = 0
let callOff = () => {}

/** Voice is well again, or a new visit begins. */
function resetSelfHeal(): void {
  attempts = 0
  callOff()
}

/** Voice has ended by itself: a new join brings it back, unless it finds its own way in time. */
function heal(): void {
  attempts += 1
  if (attempts > MAX_ATTEMPTS) {
    console.warn(`voice self-heal gave up after ${MAX_ATTEMPTS} attempts`)
    setVoice({ outage: 'gone' })
    return
  }
  callOff()
  callOff = visit.after(Math.min(FIRST_MS * 2 ** (attempts - 1), LONGEST_MS), () => whenJoinIsFree(rejoin))
}

function rejoin(): void {
  if (roomVoice.isAlive()) attempts = 0
  // The join before may be connecting it, and a new one would begin that anew. If it fails, "lost" follows.
  else if (roomVoice.state() === 'off') handleJoinRoom()
}

/** Fetched back, voice would be taken from the other page, which would do the same. */
function leaveElsewhere(): void {
  resetSelfHeal()
  setVoice({ outage: 'elsewhere' })
}

function tryAgain(): void {
  resetSelfHeal()
  setVoice({ outage: 'healing' })
  whenJoinIsFree(rejoin)
}

visit.onStart(resetSelfHeal)
voiceEvents.on('connected', resetSelfHeal)
voiceEvents.on('lost', () => {
  setVoice({ outage: 'healing' })
  whenJoinIsFree(heal)
})
voiceEvents.on('replaced', leaveElsewhere)
voiceEvents.on('wanted', tryAgain)
