import { expect, test } from 'vitest'
import { signIn, type Visitor } from '../server/room/visitor'
import type { QueueName } from '../server/staff/queues/queues'
import type { RunningServer } from '../server/startServer'
import { called, press, readNotice } from './steps'
import { walk } from './walk'

const queues: QueueName[] = [
  'posts',
  'pictures',
  'covers',
  'backgrounds',
  'nicknames',
  'invitations',
  'transfers',
  'holds',
]

/** Colleagues refuse what has waited for longer. */
async function emptyQueues({ press: operate }: RunningServer['control']) {
  const refuseFirst = (queue: QueueName) =>
    operate('A colleague decides the first', { queue, isApproved: false, reason: 'old' }).then(
      () => true,
      () => false,
    )
  for (const queue of queues) while (await refuseFirst(queue));
}

/** A picture, a nickname, the cover of a new room, a background for it, and a yes to an agency. */
async function handIn(address: string, { send }: Visitor) {
  const picture = await (await fetch(`${address}art/avatar/can.webp`)).blob()
  const formWith = (field: string, texts: Record<string, string> = {}) => {
    const form = new FormData()
    for (const [name, text] of Object.entries(texts)) form.append(name, text)
    form.append(field, picture, 'picture.webp')
    return form
  }
  const room = { roomName: 'Gece Kuşları', roomTag: 'music', isPublic: 'true', maxSeats: '5' }
  const { invitations } = (await send('GET', '/agency/my-invitations')).data
  await send('POST', '/auth/profile/picture/upload', formWith('profileImage'))
  await send('PUT', '/auth/profile', { username: 'AyşeNur' })
  await send('POST', '/voice/rooms', formWith('coverImage', room))
  await send('POST', '/voice/custom-theme', formWith('themeImage'))
  const yes = { response: 'accept', contractType: 'approved' }
  await send('PUT', `/agency/invitation/${invitations[0]._id}/respond`, yes)
}

test('the staff decide what waits in each tab, and whoever it concerns reads what has happened', () =>
  walk(['emre'], async ({ emre, control, open }) => {
    await emptyQueues(control)
    for (const what of ['profile pictures', 'nicknames', 'covers']) {
      await control.press(`New ${what} wait for approval`, { wait: true })
    }
    await control.press('Set VIP level', { person: 'ayse', level: 5 })
    const address = new URL('/', emre.url()).href
    await handIn(address, await signIn(address, 'ayse'))
    await control.press('Write a post', { person: 'ayse', kind: 'text', waitsForApproval: true })
    await control.press('Hold a transfer', { person: 'ayse' })

    const ayse = await open('?as=ayse')
    await ayse.getByRole('tab', { name: 'Profile' }).waitFor()
    await ayse.evaluate("go('Notification')")
    const openTab = (name: string) => emre.getByRole('tab', { name: called(name) }).click()
    /** Answers the question, reads what that has done, and lets her read it too. */
    const decide = async (yes: string, done: string, news: string) => {
      await press(emre.getByRole('dialog'), yes)
      await readNotice(emre, done)
      await ayse.getByText(news, { exact: true }).first().waitFor()
    }

    await emre.getByRole('tab', { name: 'Profile' }).click()
    await press(emre, /Staff Panel/)
    await openTab('Onay')
    const isTold = 'Onaylandı, sahibine bildirim gitti'
    const approvals = [
      ['Paylaşım', isTold, 'Everybody can see your post now.'],
      ['Profil', isTold, 'Your new picture is approved.'],
      ['Kapak', isTold, 'Your new cover is approved.'],
      ['Arkaplan', 'Onaylandı', 'It is approved. You can use it in your room now.'],
    ] as const
    for (const [kind, done, news] of approvals) {
      await openTab(kind)
      await press(emre, 'Onayla')
      await decide('Onayla', done, news)
      await emre.getByText('Onay bekleyen yok').waitFor()
    }
    await openTab('Nick')
    await press(emre, 'Reddet')
    await emre.getByPlaceholder(/^Sebep/).fill('Bu ad bir başkasının')
    const kept = '“AyşeNur” was not approved. You keep your nickname. (Bu ad bir başkasının)'
    await press(emre, 'Reddet')
    await decide('Reddet', 'Reddedildi, sahibine bildirim gitti', kept)
    // The reason lies below the two lines that show. A press brings it.
    const message = ayse.getByText(kept, { exact: true }).first()
    const height = async () => (await message.boundingBox())?.height ?? 0
    const folded = await height()
    await message.click()
    await expect.poll(height).toBeGreaterThan(folded)
    await emre.getByText('Onay bekleyen yok').waitFor()

    await openTab('Ajanslar')
    await press(emre, 'Onayla')
    await decide('Evet', 'Davet onaylandı', 'Your place in Yıldız Ajansı was approved.')
    await emre.getByText('Bekleyen yok').nth(1).waitFor()
    const wish = { newAgencyId: 'AG1002', transferType: 'abnormal', contractType: 'free', reason: 'Dostlarım orada.' }
    await ayse.evaluate(`call('POST /broadcaster/transfer', {}, ${JSON.stringify(wish)})`)

    // The newest is hers.
    await openTab('İçerik')
    await emre.getByRole('button', { name: 'Sil' }).first().click()
    await decide('Sil', 'Gönderi silindi', 'Your post breaks the rules. It was removed.')

    await openTab('Ajanslar')
    const moved = 'An admin approved your transfer from Yıldız Ajansı to Ay Ajansı.'
    await press(emre, 'Onayla')
    await decide('Evet', 'Transfer onaylandı', moved)
    await emre.getByText('Bekleyen yok').nth(1).waitFor()

    await openTab('Satıcı Onayı')
    const hold = emre.getByText('(1000001)')
    await hold.waitFor()
    // Whoever came last stands last.
    await emre.getByRole('button', { name: 'Onayla' }).last().click()
    const paid = 'Onaylandı. Fasulyeler artık Burak hesabında.'
    await decide('Onayla', paid, 'Burak has your beans now.')
    // Others still wait: one of them is being carried out, and can't be decided.
    await hold.waitFor({ state: 'detached' })

    // Who may no longer see a list loses its tab, in place of a Retry that can't help.
    await control.press('Rights of staff', { person: 'emre', role: 'moderator', areas: 'rooms reports' })
    await openTab('İçerik')
    await emre.getByRole('tab', { name: 'İçerik' }).waitFor({ state: 'detached' })
    await emre.getByRole('tab', { name: 'Odalar', selected: true }).waitFor()
  }))
