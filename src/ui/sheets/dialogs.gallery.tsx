import { ApiError } from '@protocol/apiError'
import { useState } from 'react'
import { Text } from 'react-native'
import { Button } from '../Button'
import { Example } from '../Example'
import { colors, typography } from '../theme'
import { dialog } from './dialog'

type Asks = Record<string, () => Promise<unknown>>

const title = 'Gece Sohbeti'

const tells: Asks = {
  'tell: info': () => dialog.tell({ title, message: 'The room opens at nine.' }),
  'tell: success': () => dialog.tell({ title: 'You are in the family now', tone: 'success' }),
  'tell: warning': () => dialog.tell({ title, message: 'Only two seats are left.', tone: 'warning' }),
}

const asks: Asks = {
  ask: () => dialog.ask({ title: 'Leave the room?', message: 'Your seat becomes free.', yes: 'Leave', no: 'Stay' }),
  'ask: danger': () => dialog.ask({ title: 'Delete this post?', yes: 'Delete', no: 'Cancel', danger: true }),
  'three in a row': () =>
    Promise.all([
      dialog.ask({ title: 'Can wants to speak', icon: 'mic-outline', isNews: true }),
      dialog.ask({ title: 'Leyla wants to speak', icon: 'mic-outline', isNews: true }),
      dialog.ask({ title: 'Close the room?', message: 'It was asked for, and comes first.', danger: true }),
    ]),
  choose: () =>
    dialog.choose({
      title: 'Report Can',
      options: [
        { key: 'spam', label: 'Spam', icon: 'megaphone-outline' },
        { key: 'insult', label: 'Insults', icon: 'sad-outline' },
        { key: 'block', label: 'Block, too', icon: 'ban-outline', danger: true },
      ],
    }),
  'choose: with a search': () =>
    dialog.choose({
      title: 'City',
      search: true,
      options: ['Adana', 'Ankara', 'Bursa', 'Diyarbakır', 'İstanbul', 'İzmir', 'Konya', 'Trabzon', 'Van'].map(
        (city) => ({ key: city, label: city }),
      ),
    }),
  prompt: () => dialog.prompt({ title: 'Name of the room', value: 'Gece Sohbeti', max: 20, submit: () => {} }),
  'prompt: refused': () =>
    dialog.prompt({
      title: 'Password of the room',
      secure: true,
      submit: async () => {
        await new Promise((resolve) => setTimeout(resolve, 1000))
        throw new ApiError('refused', 'This is not the password.')
      },
    }),
}

const fails: Asks = {
  'The server says why': () => dialog.fail(new ApiError('refused', 'This room is full.', { error: 'ROOM_FULL' })),
  'With a code for support': () =>
    dialog.fail(new ApiError('refused', 'Your purchase is being checked.', { code: 'YV-P12', requestId: '3fa1' })),
  'Only a code': () => dialog.fail(new ApiError('refused', 'ERROR_PERMISSION')),
  'No connection': () => dialog.fail(new ApiError('network', '')),
  'A fault of our own': () => dialog.fail(new ApiError('refused', '')),
}

export function Gallery() {
  const [answer, setAnswer] = useState<unknown>()
  const buttons = (group: Asks) =>
    Object.entries(group).map(([name, open]) => (
      <Button key={name} kind="quiet" label={name} onPress={async () => setAnswer(await open())} />
    ))
  return (
    <>
      <Example name="Notices">{buttons(tells)}</Example>
      <Example name="Questions">
        {buttons(asks)}
        <Text role="status" style={[typography.body, { color: colors.textSecondary }]}>
          {answer === undefined ? 'No answer yet' : `Answer: ${JSON.stringify(answer)}`}
        </Text>
      </Example>
      <Example name="Failures">{buttons(fails)}</Example>
    </>
  )
}
