const KEPT = 5000

/**
 * Carries out each key once. A repeat, even while the first still runs, gets the first answer again:
 * the app repeats what it got no answer to, and must not pay twice. What was refused or failed has moved nothing,
 * so a later repeat tries again. `repeat` puts the first answer in other words.
 */
export function createFirstAnswers() {
  const answers = new Map<string, Promise<unknown>>()

  return function once<Answer>(
    key: string,
    carryOut: () => Promise<Answer>,
    repeat = (first: Answer) => first,
  ): Promise<Answer> {
    const known = answers.get(key) as Promise<Answer> | undefined
    if (known) return known.then(repeat)

    const answer = carryOut()
    answers.set(key, answer)
    answer.catch(() => answers.delete(key))
    for (const oldest of answers.keys()) {
      if (answers.size <= KEPT) break
      answers.delete(oldest)
    }
    return answer
  }
}
