import { readAnew } from '@/core/queryClient'
import type { ChatCard } from './useChatCards'

export const countKey = (card: ChatCard) => ['chatCards', card]

/** Has every list that shows this count ask for it anew. */
export const countAgain = (card: ChatCard): Promise<boolean> => readAnew([countKey(card)])
