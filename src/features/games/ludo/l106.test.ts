import { expect, test, vi } from 'vitest'
import { socketLifecycleEvents } from '@/core/buses'
import { l106 } from './l106'

test('without a connection, whoever asks for something has it tried again', async () => {
  const tryAgain = vi.fn()
  socketLifecycleEvents.on('LINE_WANTED', tryAgain)
  expect(await l106.cancel(null, 'ticket')).toMatchObject({ ok: false, error: 'no_socket' })
  expect(tryAgain).toHaveBeenCalledOnce()
})
