/*
 * Lets people list, upload and delete their own room backgrounds, and adds a control that settles
 * the waiting ones. An upload is checked against the quota, received, checked again and stored as
 * pending; decideBackground later approves or refuses it. The lists live in db.backgrounds by
 * person.
 */
import type { SessionUser } from '@protocol/auth'
import { refuse } from '../../core/refuse'
import type { Area } from '../../core/service'
import {
  backgroundQuota,
  backgroundsOf,
  decideBackground,
  receiveBackground,
  sampleBackgrounds,
  submitBackground,
} from './backgrounds'

/** Room backgrounds of people's own. The staff sees each of them first. */
export const area: Area = (service) => {
  const { clock, control, db, route, seed } = service
  seed('backgrounds', () => sampleBackgrounds(clock.now()))

  const answerFor = (user: SessionUser) => ({ themes: backgroundsOf(db, user), quota: backgroundQuota(user) })

  // Pending and refused entries count too, as they stay in the list. At VIP level 5 the quota is
  // 5, so a sixth is refused until one is deleted.
  function refuseOneMore(user: SessionUser) {
    const quota = backgroundQuota(user)
    if (quota === 0) refuse('VIP_REQUIRED', 'Own backgrounds are for VIP 4 and above.', 403)
    if (backgroundsOf(db, user).length >= quota) refuse('QUOTA_FULL', `You may have ${quota} backgrounds.`, 409)
  }

  route('GET /voice/custom-themes', ({ user }) => ({ ...answerFor(user), vipLevel: user.vip?.level ?? 0 }))

  route('POST /voice/custom-theme', async ({ user, body, files }) => {
    // Checked before the file is received, so that nothing is stored for somebody who may not have
    // one more.
    refuseOneMore(user)
    const imageUrl = await receiveBackground(files.themeImage, body ?? {})
    // Another one may have come meanwhile.
    refuseOneMore(user)
    submitBackground(service, user, imageUrl)
  })

  route('DELETE /voice/custom-theme/:id', ({ user, params }) => {
    const own = backgroundsOf(db, user)
    const unwanted = own.find(({ _id }) => _id === params.id)
    if (!unwanted) refuse('THEME_NOT_FOUND', 'This background is gone already.', 404)
    // An approval sets unlockAt to 7 days later, and until then the entry cannot be deleted.
    if (Date.parse(unwanted?.unlockAt ?? '') > clock.now()) {
      refuse('THEME_LOCKED', 'An approved background can be changed 7 days after its approval.', 409)
    }
    db.backgrounds.set(
      user._id,
      own.filter((other) => other !== unwanted),
    )
    return answerFor(user)
  })

  control.add({
    area: 'Room extras',
    label: 'Settle waiting backgrounds',
    fields: () => ({ answer: ['approve', 'refuse'] }) as const,
    // The entries are the stored objects themselves, so decideBackground changes them in place.
    runFor(user, { answer }) {
      const waiting = backgroundsOf(db, user).filter(({ status }) => status === 'pending')
      return Promise.all(
        waiting.map((background) => decideBackground(service, user._id, background, answer === 'approve')),
      )
    },
  })
}
