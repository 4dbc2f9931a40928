import { test } from 'vitest'
import { noAnswer, press, readNotice } from './steps'
import { walk } from './walk'

test('the staff look somebody up, and whatever they do to them is done once', () =>
  walk(['emre', 'can'], async ({ emre, can, control }) => {
    const lose = (call: string, answer: string, lateByMs = 0) =>
      control.press('Carry out, but lose the answer', { call, answer, lateByMs })
    const search = async (text: string) => {
      await emre.getByPlaceholder('ID veya kullanıcı adı ara…').fill(text)
      await press(emre, 'Ara')
    }
    await emre.getByRole('tab', { name: 'Profile' }).click()
    await press(emre, /Staff Panel/)
    await search('can')
    await press(emre, /ID: 1000002/)

    await emre.getByRole('switch', { name: 'Eğlence oyunları' }).click()
    await emre.getByText('Kapalı · Ludo, Jackaroo, Carrom…').waitFor()

    await press(emre, 'Ödül Ver')
    await emre.getByRole('radio', { name: 'Golden Laurel', exact: true }).click()
    await emre.getByRole('radio', { name: '5×' }).click()
    await lose('POST /admin/rewards/grant', 'broken')
    await press(emre, 'Ödül Ver')
    await press(emre, 'Ver')
    await readNotice(emre, noAnswer)
    await press(emre, 'Ödül Ver')
    await emre.getByText(/zaten verilmiş olabilir/).waitFor()
    await press(emre, 'Vazgeç')
    await press(emre, 'Geri')
    await can.evaluate("go('RewardCenter')")
    await can.getByText('×5', { exact: true }).waitFor()

    // What is said of one ID comes late, and counts for no other.
    await press(emre, 'Özel ID')
    const id = emre.getByRole('textbox', { name: 'Özel ID' })
    const asked = emre.waitForRequest((request) => request.postData()?.includes('TR77') ?? false)
    const late = emre.waitForResponse((answer) => answer.request().postData()?.includes('TR77') ?? false)
    await lose('POST /admin/special-id/check', 'late', 1500)
    await id.fill('tr77')
    await asked
    await id.fill('tr8800')
    await emre.getByText('⛔ Alınmış — Zeynep (ID 1000007)').waitFor()
    await late
    await emre.getByRole('button', { name: 'Ata', disabled: true }).waitFor()
    await press(emre, 'Geri')

    await press(emre, 'Banla')
    await press(emre.getByRole('dialog', { name: 'Kullanıcıyı banla' }), 'Banla')
    await readNotice(emre, 'Kullanıcı banlandı')
    await can.getByText('Account Banned').waitFor()
    await press(emre, 'Close')
    await emre.getByRole('button', { name: /Can.*BAN/s }).waitFor()
    // A search that fails takes nobody away.
    await lose('GET /admin/users', 'broken')
    await search('ayse')
    await readNotice(emre, 'Network error. Check your connection and try again.')
    await emre.getByRole('button', { name: /Can.*BAN/s }).waitFor()

    await press(emre, 'Toplu Ödül Ver')
    await emre.getByRole('textbox', { name: /özel ID listesi/ }).fill('1000007, TR8800; 99')
    await press(emre, 'Önizle')
    await emre.getByText('Bulunan: 1 · Bulunamayan: 1').waitFor()
  }))
