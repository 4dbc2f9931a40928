import type { AppNotification } from '@protocol/notifications'
import { expect, test } from 'vitest'
import { localizeNotif } from './localizeNotif'

const own = { title: 'Yeni', message: 'Bir şey oldu' }
const can = { username: 'Can', fullName: 'Can Schneider' }

test.each<[string, object, { title?: string; message?: string }]>([
  ['no key', { sender: can }, own],
  [
    'a sentence of the service that begins with a name from the right',
    { message: 'يوسف99 has not answered' },
    { message: '\u200eيوسف99 has not answered' },
  ],
  ['a key that is newer than the app', { i18nKey: 'fromTheFuture' }, own],
  ["the sender's name", { i18nKey: 'follow', sender: can }, { message: 'Can started following you' }],
  [
    'the full name of who has no other',
    { i18nKey: 'follow', sender: { fullName: 'Can S.' } },
    { message: 'Can S. started following you' },
  ],
  [
    'a name among the values',
    { i18nKey: 'follow', sender: can, i18nParams: { name: 'Mert' } },
    { message: 'Mert started following you' },
  ],
  [
    'a contract by its label',
    { i18nKey: 'contractChangeRequested', i18nParams: { agency: 'Ay', to: 'approved' } },
    { message: 'Ay wants to change your contract to Bound.' },
  ],
  [
    'a role by its label',
    { i18nKey: 'roleApproved', i18nParams: { role: 'coindealer' } },
    { message: 'Your Coin Dealer application was approved.' },
  ],
  ['texts that are none', { title: 5, message: { text: 'Hi' } }, { title: '', message: '' }],
  [
    'values that are none, and nobody named',
    { i18nKey: 'follow', sender: 'can', i18nParams: 'Mert' },
    { message: 'User started following you' },
  ],
])('%s', (_name, fields, expected) => {
  expect(localizeNotif({ ...own, ...fields } as AppNotification)).toMatchObject(expected)
})
