/**
 * An answer may be older than what was heard while it was on its way. `hear` takes news as they come; `during(ask)` gives
 * the answer, and what has come since it was asked for.
 */
export function createMeanwhile<News>() {
  const waiting = new Set<News[]>()
  return {
    hear(news: News): void {
      for (const heard of waiting) heard.push(news)
    },
    async during<Answer>(
      ask: (heard: readonly News[]) => Promise<Answer>,
    ): Promise<{ answer: Answer; heard: readonly News[] }> {
      const heard: News[] = []
      waiting.add(heard)
      try {
        return { answer: await ask(heard), heard }
      } finally {
        waiting.delete(heard)
      }
    },
  }
}
