import type { Area } from '../core/service'
import { onDeletion } from '../people/deletePerson'
import { settleApprovals } from './approvals'
import { sampleNicknames, samplePictures } from './sampleApprovals'

const DAY = 24 * 3_600_000

/** The staff's work on new pictures and nicknames. */
export const area: Area = (service) => {
  const { clock, control, db, seed } = service
  seed('approvals', (known) => ({
    ...{ picturesWait: false, nicknamesWait: false },
    pictures: samplePictures(known, clock.now()),
  }))
  seed('nicknameChanges', (known) => sampleNicknames(known, clock.now()))

  onDeletion(service, ({ _id }) => {
    db.approvals.pictures.delete(_id)
    db.nicknameChanges.delete(_id)
  })

  control.add({
    area: 'Profiles',
    label: 'New profile pictures wait for approval',
    fields: () => ({ wait: db.approvals.picturesWait }),
    run: ({ wait }) => {
      db.approvals.picturesWait = wait
    },
  })
  control.add({
    area: 'Profiles',
    label: 'New nicknames wait for approval',
    fields: () => ({ wait: db.approvals.nicknamesWait }),
    run: ({ wait }) => {
      db.approvals.nicknamesWait = wait
    },
  })
  control.add({
    area: 'Profiles',
    label: 'Approve what waits',
    runFor: (user) => settleApprovals(service, user, true),
  })
  control.add({
    area: 'Profiles',
    label: 'Refuse what waits',
    runFor: (user) => settleApprovals(service, user, false),
  })
  control.add({
    area: 'Profiles',
    label: 'No new nickname for some days',
    fields: () => ({ days: 7 }),
    runFor: (user, { days }) => {
      user.nextNicknameChangeAt = new Date(clock.now() + days * DAY).toISOString()
    },
  })
}
