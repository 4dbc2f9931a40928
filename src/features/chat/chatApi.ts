import { getShared } from '@/core/call'

export const getUnreadCount = () => getShared('GET /chat/unread-count')
