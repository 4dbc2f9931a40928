import { dropQuestions, openQuestion } from '@/ui/sheets/questionStore'
import { useRoomVisit } from '../roomVisit'
import { JoinPrompt } from './JoinPrompt'

/**
 * Asks until `enter` says that the matter is settled; after a false the field is empty again.
 * Gives false when they would rather not go in.
 */
export async function askRoomPassword(
  roomName: string | undefined,
  signal: AbortSignal,
  enter: (password: string) => Promise<boolean>,
): Promise<boolean> {
  const { nextRoom, visitNumber } = useRoomVisit.getState()
  // A link or a message may lead into another room meanwhile.
  signal.addEventListener('abort', dropQuestions)
  const isSettled = await openQuestion<true>({
    kind: 'sheet',
    cover: nextRoom ? undefined : visitNumber,
    draw: (sheet) => <JoinPrompt {...sheet} roomName={roomName} enter={enter} />,
  })
  signal.removeEventListener('abort', dropQuestions)
  return isSettled === true
}
