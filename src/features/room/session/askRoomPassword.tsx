import { dropQuestions, openQuestion } from '@/ui/questionStore'
import { JoinPrompt } from './JoinPrompt'
import { visit } from './visit'

/**
 * Asks until `enter` says that the matter is settled; after a false the field is empty again.
 * Gives false when they would rather leave.
 */
export async function askRoomPassword(enter: (password: string) => Promise<boolean>): Promise<boolean> {
  const { signal } = visit
  // A link or a message may lead into another room meanwhile.
  signal.addEventListener('abort', dropQuestions)
  const isSettled = await openQuestion<true>({
    kind: 'sheet',
    draw: (sheet) => <JoinPrompt {...sheet} enter={enter} />,
  })
  signal.removeEventListener('abort', dropQuestions)
  return isSettled === true
}
