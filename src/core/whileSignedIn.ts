import { ApiError } from '@protocol/apiError'
import { sessionNumber } from './session'

/**
 * Waits for an answer that belongs to whoever is signed in now. Once their session has ended it is "abandoned",
 * whatever it was: nobody is told, and nothing changes for the next person.
 */
export async function whileSignedIn<Answer>(wait: () => Promise<Answer>): Promise<Answer> {
  const session = sessionNumber()
  const end = await wait().then(
    (answer) => () => answer,
    (error) => () => {
      throw error
    },
  )
  if (session !== sessionNumber()) throw new ApiError('abandoned', '')
  return end()
}
