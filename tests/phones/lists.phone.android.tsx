import { expect, jest, test } from '@jest/globals'
import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { Text } from 'react-native'
import { ArePagesCovered } from '@/core/pages/useFocusBackHandler'
import { ThreadList } from '@/features/chat/thread/ThreadList'
import { useInView } from '@/ui/lists/useInView'

const HEIGHT = 60

function Line({ id }: { id: string }) {
  const isInView = useInView(id, { current: null })
  return <Text>{isInView ? `${id} is seen` : id}</Text>
}

const draw = (id: string) => <Line id={id} />
type ChatProps = { ids: string[]; isCovered?: boolean; onEnd?: (isInView: boolean) => void }
const Chat = ({ ids, isCovered = false, onEnd }: ChatProps) => (
  <ArePagesCovered value={isCovered}>
    <ThreadList items={ids} idOf={(id) => id} renderItem={draw} onOlder={() => {}} onEnd={onEnd} isOwn={() => false} />
  </ArePagesCovered>
)

function scrollTo(y: number) {
  const size = (height: number) => ({ width: 360, height })
  fireEvent.scroll(screen.UNSAFE_getByType('RCTScrollView' as never), {
    nativeEvent: { contentOffset: { x: 0, y }, contentSize: size(400), layoutMeasurement: size(HEIGHT) },
  })
}

/** The newest stands first, upside down. */
async function layOut(ids: string[], listHeight: number) {
  const layout = (y: number, height: number) => ({ nativeEvent: { layout: { x: 0, y, width: 360, height } } })
  const list = screen.UNSAFE_getByType('RCTScrollView' as never)
  await act(async () => {
    fireEvent(list, 'layout', layout(0, listHeight))
    fireEvent(list, 'contentSizeChange', 360, ids.length * HEIGHT)
    for (const [i, id] of ids.toReversed().entries()) {
      fireEvent(screen.getByText(new RegExp(`^${id}`)), 'layout', layout(i * HEIGHT, HEIGHT))
    }
  })
  await act(() => new Promise((resolve) => setTimeout(resolve, 500)))
}

test.each([
  ['in a young conversation', 600, false],
  ['in a long one that a room lay over', 100, true],
])('%s, too, what comes is seen', async (_where, height, isCovered) => {
  render(<Chat ids={['one', 'two']} />)
  await layOut(['one', 'two'], height)
  screen.getByText('two is seen')

  const ids = ['one', 'two', 'three']
  screen.rerender(<Chat ids={ids} isCovered={isCovered} />)
  screen.rerender(<Chat ids={ids} />)
  await layOut(ids, height)
  expect(screen.getByText('three is seen')).toBeTruthy()
})

test('what comes while somebody who reads further up is elsewhere waits until the page is there again', async () => {
  const ids = ['one', 'two', 'three']
  render(<Chat ids={ids} />)
  await layOut(ids, HEIGHT)
  scrollTo(200)
  screen.rerender(<Chat ids={ids} isCovered />)
  screen.rerender(<Chat ids={[...ids, 'four']} isCovered />)
  screen.rerender(<Chat ids={[...ids, 'four']} />)
  expect(screen.queryByText('four')).toBeNull()
  await screen.findByText('four')
})

test('whoever leaves the end and is back before the next drawing still reads along', () => {
  const tell = jest.fn()
  render(<Chat ids={['one']} onEnd={tell} />)
  act(() => [200, 100].forEach(scrollTo))
  expect(tell).toHaveBeenLastCalledWith(true)
})
