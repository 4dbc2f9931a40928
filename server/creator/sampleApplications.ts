/*
 * Builds a set of applications to start with, each under its own id. The samples become pending
 * ones, dated back from the given time by their hours, and the refused one goes in ahead of them.
 */
import type { Db } from '../core/db'
import { idOf } from '../people/samplePeople'
import type { Application } from './applications'

const HOUR = 3_600_000
const DAY = 24 * HOUR

/**
 * Role and values must be given. Other fields of an application may be, as the agency is for
 * guest-182, and they replace the defaults since they are spread last.
 */
type Sample = [name: string, hours: number, application: Pick<Application, 'role' | 'values'> & Partial<Application>]

const samples: Sample[] = [
  ['guest-160', 2, { role: 'coindealer', values: { company: 'Anadolu Dijital Ltd.', volume: 'up_to_a_million' } }],
  [
    'guest-175',
    11,
    {
      role: 'agency_owner',
      values: {
        agencyName: 'Gece Yarısı Ajansı',
        description: 'On iki yayıncımız hazır, akşam 22.00’den sonra yayındayız.',
      },
    },
  ],
  [
    'guest-182',
    40,
    {
      ...{ role: 'broadcaster', agencyId: idOf('Ay Ajansı') },
      values: { about: 'Her akşam iki saat türkü söylüyorum. Odamda kimse kavga etmez.' },
    },
  ],
]

/** Can was refused. Three more wait. */
export function sampleApplications(now: number): Db['applications'] {
  const notes = 'The photo of your ID is too dark to read. Please take it again by daylight.'
  const waiting = samples.map(
    ([name, hours, application]): Application => ({
      ...{ _id: idOf(`application of ${name}`), userId: idOf(name), at: now - hours * HOUR, status: 'pending' },
      ...application,
    }),
  )
  // Sent nine days ago and answered two days later.
  const refused: Application = {
    ...{ _id: idOf('application of Can'), userId: idOf('can'), role: 'coindealer', values: {}, at: now - 9 * DAY },
    ...{ status: 'rejected', reviewedAt: now - 7 * DAY, notes },
  }
  return new Map([refused, ...waiting].map((application) => [application._id, application]))
}
