import { act, create } from 'react-test-renderer'
import { expect, test, vi } from 'vitest'
import { socketLifecycleEvents } from '@/core/buses'
import { FrescoImage } from './FrescoImage'

/** Each load takes a view of its own. */
const loads = vi.hoisted(() => [] as { address: string; fail(): void }[])
vi.mock('./PictureView', async () => {
  const { useState } = await import('react')
  return {
    PictureView({ address, onError }: { address: string; onError(): void }) {
      useState(() => loads.push({ address, fail: onError }))
      return null
    },
  }
})

test('a picture that has failed loads anew when the line is back, three times at most', async () => {
  vi.stubGlobal('IS_REACT_ACT_ENVIRONMENT', true)
  const comeBack = () => act(async () => socketLifecycleEvents.emit('SOCKET_CONNECTED'))
  await act(async () => {
    create(
      <>
        <FrescoImage source="there.png" />
        <FrescoImage source="gone.png" />
      </>,
    )
  })
  await comeBack()
  expect(loads.map(({ address }) => address)).toEqual(['there.png', 'gone.png'])

  for (let gap = 0; gap < 5; gap++) {
    await act(async () => loads.at(-1)?.fail())
    await comeBack()
  }
  expect(loads.slice(2).map(({ address }) => address)).toEqual(['gone.png', 'gone.png', 'gone.png'])
})
