import type { IconName } from '@/ui/Icon'

/** Icon and colour per type of notification. */
export function getNotificationIcon(_type: string): IconName {
  return 'notifications'
}
export function getNotificationColor(_type: string): string {
  return '#64748b'
}
