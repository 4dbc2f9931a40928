import { showInTurn } from '@/core/busy'
import { dialog } from './dialog'

/** For news that can wait: told when nobody is busy, and the same words only once until they have been read. */
export const tellInTurn = (news: { message: string } & Parameters<typeof dialog.tell>[0]): void =>
  showInTurn(news.message, () => dialog.tell({ ...news, isNews: true }))
