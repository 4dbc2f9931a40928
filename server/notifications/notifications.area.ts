import type { Area } from '../core/service'
import { unreadOf } from './notify'

export const area: Area = (service) => {
  service.seed('notifications', () => new Map())
  service.route('GET /notifications/count', ({ user }) => ({ unreadCount: unreadOf(service, user._id) }))
}
