import { ApiError } from '@protocol/apiError'
import { StyleSheet, View } from 'react-native'
import { Button } from './Button'
import { Example } from './Example'
import { StateView, type StateViewProps } from './StateView'
import { palette, radius } from './theme'

const ended = { isFetching: false, refetch: () => {} }

const states: Record<string, StateViewProps> = {
  Loading: { query: { error: null, isFetching: true, refetch: () => {} } },
  'No connection': { query: { ...ended, error: new ApiError('network', '') } },
  Refused: { query: { ...ended, error: new ApiError('refused', 'This room is closed.', { code: 'YV-R04' }) } },
  'Nothing here': {
    icon: 'chatbubbles-outline',
    title: 'No messages yet',
    text: 'Say hello to somebody you have met in a room.',
    action: <Button label="Find people" onPress={() => {}} />,
  },
  'Just a title': { title: 'This post was deleted' },
}

export function Gallery() {
  return Object.entries(states).map(([name, state]) => (
    <Example key={name} name={name}>
      <View style={styles.page}>
        <StateView {...state} />
      </View>
    </Example>
  ))
}

const styles = StyleSheet.create({
  page: { minHeight: 260, borderRadius: radius.lg, backgroundColor: palette.glass.soft },
})
