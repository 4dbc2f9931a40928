import { createMeanwhile } from '@/core/meanwhile'
import type { Page } from '@/ui/lists/pagedRows'
import type { getConversations } from '../chatApi'
import { changeRows, type ListedChat, type RowNews } from './chatRows'

const PAGE_SIZE = 20

/** Loads the list of conversations: its next page, or all that were loaded so far anew. */
export function createChatPages(ask: typeof getConversations) {
  let loaded = 1
  const { hear, during } = createMeanwhile<RowNews>()

  async function answerFor(pages: number[]) {
    const { answer, heard } = await during(() => Promise.all(pages.map((page) => ask(page, PAGE_SIZE))))
    const rows: readonly ListedChat[] = answer.flatMap(({ conversations }) => conversations)
    return { rows, hasNext: answer.at(-1)?.hasNext, news: heard }
  }

  return {
    hear,

    /** For the user `me`. Without `next`, everything that was loaded before. */
    async load(me: string, next?: number): Promise<Page<ListedChat, number>> {
      const pages = next ? [next] : Array.from({ length: loaded }, (_, i) => i + 1)
      let answer = await answerFor(pages)
      // Nobody can tell whether the server had counted them.
      if (answer.news.some(({ type }) => type !== 'presence')) answer = await answerFor(pages)
      const last = pages.at(-1) ?? 1
      if (!next && last > 1 && answer.rows.length === 0) {
        // Hardly all of them are gone at once. If they are, the first page says so next time.
        loaded = 1
        throw new Error('The server has lost the list of conversations')
      }
      // People scroll on meanwhile.
      if (!next && loaded > last) return this.load(me)
      loaded = last
      const rows = answer.news.reduce((list, news) => changeRows(list, news, me), answer.rows)
      return { rows, next: answer.hasNext ? last + 1 : undefined }
    },
  }
}
