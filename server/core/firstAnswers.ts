import { Refusal } from './refuse'

const KEPT = 5000

/**
 * Carries out each key once. A repeat, even while the first still runs, gets the first answer or refusal again:
 * the app repeats what it got no answer to, and must not pay twice.
 */
export function createFirstAnswers() {
  const answers = new Map<string, Promise<unknown>>()

  return function once<Answer>(key: string, carryOut: () => Promise<Answer>): Promise<Answer> {
    const known = answers.get(key)
    if (known) return known as Promise<Answer>

    const answer = carryOut()
    answers.set(key, answer)
    // A crash of ours is no answer.
    answer.catch((error) => error instanceof Refusal || answers.delete(key))
    for (const oldest of answers.keys()) {
      if (answers.size <= KEPT) break
      answers.delete(oldest)
    }
    return answer
  }
}
