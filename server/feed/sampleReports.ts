/*
 * Supplies reports for the staff to start with, some waiting and some settled. Each sample names a
 * complaint by its place in the list, so the order of `complaints` matters.
 */
import type { ReportCategory } from '@protocol/reports'
import { idOf } from '../people/samplePeople'
import { makeReport, type Report } from './reports'

const HOUR = 3_600_000

/** What people say when they report somebody. */
export const complaints: [category: ReportCategory, reason: string][] = [
  ['harassment', 'Odada herkese küfrediyor, uyarınca daha da kötü oldu.'],
  ['spam', 'Her odaya aynı linki atıyor.'],
  ['scam', 'Ucuz jeton satacağını söyledi, parayı alıp engelledi. Ekran görüntüsü bende, isterseniz gönderirim.'],
  ['inappropriate_content', 'Profil resmi uygunsuz.'],
  ['hate_speech', 'Beschimpft Leute wegen ihrer Herkunft.'],
]

/**
 * `complaint` is an index: 4 stands for the 'hate_speech' entry. `more` is applied last and can
 * replace the status 'pending'.
 */
type Sample = [hours: number, from: string, about: string, complaint: number, more?: Partial<Report>]

/** The first ones wait. One is by somebody whose account is gone. */
const samples: Sample[] = [
  [0.4, 'guest-44', 'guest-71', 0],
  [2, 'guest-90', 'guest-22', 1, { postId: 'former post' }],
  [7, 'gone', 'guest-130', 2],
  [26, 'guest-205', 'guest-71', 4],
  [31, 'guest-12', 'guest-300', 3, { status: 'action_taken' }],
  [50, 'guest-71', 'guest-44', 0, { status: 'resolved' }],
]

/**
 * Nothing is sorted here. The list is the newest first only because the samples run from 0.4 to 50
 * hours.
 */
export const sampleReports = (now: number): Report[] =>
  samples.map(([hours, from, about, complaint, more]) => {
    // An index outside the list gives a report of category 'other' without words, not an error.
    const [category, reason] = complaints[complaint] ?? ['other', '']
    return makeReport({ at: now - hours * HOUR, fromId: idOf(from), aboutId: idOf(about), category, reason, ...more })
  })
