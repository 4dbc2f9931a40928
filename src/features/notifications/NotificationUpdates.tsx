/*
 * Connects push messages and socket events to the functions that count, show or apply them. The
 * push listeners are set up once for each mount, while asking for the count depends on a live
 * connection and starts anew after each reconnect.
 */
import { useEffect } from 'react'
import { emitWithAck } from '@/core/connection/emitWithAck'
import { useSocket } from '@/core/connection/socket'
import { useSocketEvents } from '@/core/connection/useSocketEvents'
import { applyGamesAccessPush, refreshGamesAccess } from '@/core/gamesAccess'
import { useText } from '@/i18n/useText'
import { push } from '@/platform/push'
import { hearNotification, hearOfChatRules } from './liveNews'
import { finishSignOut, setupNotificationListeners } from './pushMessaging'
import { hearPush, hearPushTap } from './pushNews'
import { countLive, refreshUnreadCount, resetUnreadCount, takeUnreadCount } from './unreadCount'

/** Keeps bell, toasts and other news true, wherever the user is. Draws nothing. */
export function NotificationUpdates() {
  const { socket, isConnected } = useSocket()
  const channel = useText('screens')('notification.title')

  useEffect(() => {
    refreshUnreadCount()
    finishSignOut()
    // React runs what this returns when the component goes.
    return setupNotificationListeners(hearPush, hearPushTap)
  }, [])

  // Runs again when the language changes, so that the channel's name follows it.
  useEffect(() => {
    if (push.isAvailable) push.nameChannel(channel).catch(() => {})
  }, [channel])

  useSocketEvents({
    notification_new: hearNotification,
    notification_count_update: ({ unreadCount }) => takeUnreadCount(unreadCount),
    notification_clear_all: ({ success }) => success && resetUnreadCount(),
    'moderation:notice': hearOfChatRules,
    'games:access': applyGamesAccessPush,
  })

  useEffect(() => {
    // Without a connection there is nobody to ask.
    if (!socket || !isConnected) return
    refreshGamesAccess()
    // The answer is an event of its own.
    return countLive(() => {
      emitWithAck(socket, 'get_notification_count', undefined, silently).catch(() => {})
    })
  }, [socket, isConnected])

  return null
}

/**
 * The call waits for no acknowledgement, so its promise must not be read for the count.
 */
const silently = { expectAck: false, attachRequestId: false }
