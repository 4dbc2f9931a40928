import sharp from 'sharp'
import { expect, test } from 'vitest'
import { noAnswer, press, readNotice } from './steps'
import { walk } from './walk'

test('feedback with photos arrives, is answered, and takes replies until it is resolved', () =>
  walk(['can'], async ({ can, control }) => {
    const picture = await sharp({ create: { width: 90, height: 60, channels: 3, background: '#c2378f' } })
      .jpeg()
      .toBuffer()
    const photo = { name: 'photo.jpg', mimeType: 'image/jpeg', buffer: picture }

    await can.getByRole('tab', { name: 'Chat' }).waitFor()
    await can.evaluate("go('CreateTicket', { subject: 'Feedback' })")
    await press(can, 'Submit Ticket')
    await readNotice(can, 'Please enter a message')
    await can.getByPlaceholder('Describe your issue in detail...').fill('Mehr Katzen!')
    // What was begun is there again.
    await press(can, 'Back')
    await can.evaluate("go('CreateTicket', { subject: 'Feedback' })")
    await can.getByText('Mehr Katzen!').waitFor()
    const chooser = can.waitForEvent('filechooser')
    await press(can, 'Add Images')
    await (await chooser).setFiles([photo, photo])

    await press(can, 'Submit Ticket')
    await readNotice(can, 'Your support ticket has been created successfully')

    await can.evaluate("go('Support')")
    const ticket = can.getByRole('button', { name: /Mehr Katzen!/ })
    await ticket.first().waitFor()
    expect(await ticket.count()).toBe(1)
    await ticket.getByText('2 attachments').click()
    await control.press('Answer a ticket', { person: 'can', text: 'Welche?' })
    await can.getByPlaceholder('Type your reply...').fill('Alle!')
    // It arrives, though nobody says so.
    await control.press('Carry out, but lose the answer', { call: 'POST /support/:id/reply', answer: 'broken' })
    await press(can, 'Send')
    await readNotice(can, noAnswer)
    await can.getByText('Elif (Admin)').waitFor()
    // There, and still in the field.
    await expect.poll(() => can.getByText('Alle!').count()).toBe(2)
    await press(can, 'Back')
    await ticket.getByText('2 replies').waitFor()

    await control.press('Answer a ticket', { person: 'can', text: '', status: 'resolved' })
    await ticket.click()
    await can.getByText('RESOLVED').last().waitFor()
    await can.getByPlaceholder('Type your reply...').waitFor({ state: 'detached' })
  }))
