import type { IncomingMessage } from '@protocol/chat'
import { withDedup } from '@/core/connection/withDedup'

/** For counts: who looks at a conversation may be told of a message twice. */
export const oncePerMessage = (hear: (message: IncomingMessage) => void) =>
  withDedup(({ messageId }) => messageId || null, hear)
