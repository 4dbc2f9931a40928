import type { Area } from '../core/service'
import { banAccount, liftBan, markBanned } from './banAccount'

const HOUR = 3_600_000

export const area: Area = (service) => {
  const { clock, control, db, push } = service
  control.add({
    area: 'Sign-in',
    label: 'Access token expires now',
    runFor: (user) => db.auth.signIns.expireAccess(user._id),
  })
  control.add({ area: 'Sign-in', label: 'Sign-in ends', runFor: (user) => db.auth.signIns.end(user._id) })

  control.add({
    area: 'Bans',
    label: 'Ban account',
    // 0 hours: for ever.
    fields: () => ({ hours: 0, reason: 'Insulted other guests', sendEvent: true }),
    runFor(user, { hours, reason, sendEvent }) {
      const ban = { reason, until: hours > 0 ? clock.now() + hours * HOUR : undefined }
      // Without the event, apps learn of it from their next call.
      if (sendEvent) banAccount(service, user, ban)
      else markBanned(user, ban)
    },
  })
  control.add({
    area: 'Bans',
    label: 'Ban device',
    fields: () => ({ sendEvent: true }),
    runFor(user, { sendEvent }) {
      const device = db.auth.signIns.deviceOf(user._id)
      if (device) db.auth.bannedDevices.set(device, user._id)
      if (sendEvent) push.toUser(user._id, 'account:banned', { device: true })
    },
  })
  control.add({
    area: 'Bans',
    label: 'Lift bans',
    runFor(user) {
      liftBan(user)
      user.isAdvancedBanned = false
      // The device in their hands, and those they were banned on before.
      const present = db.auth.signIns.deviceOf(user._id)
      for (const [device, owner] of db.auth.bannedDevices) {
        if (device === present || owner === user._id) db.auth.bannedDevices.delete(device)
      }
    },
  })
}
