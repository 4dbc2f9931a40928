import { View } from 'react-native'
import { Example } from '@/ui/Example'
import { SpecialIdPlate } from './SpecialIdPlate'

/** Special IDs, from the plainest to the rarest. */
export function Gallery() {
  return (
    <View style={{ flexDirection: 'row', flexWrap: 'wrap', gap: 24 }}>
      {[
        ['Four digits', 'TR7139'],
        ['Three', 'TR7713'],
        ['Two', 'TR7711'],
        ['One', 'TR7777'],
        ['A long one', 'TR7139528460'],
      ].map(([name = '', value = '']) => (
        <Example key={name} name={name}>
          <View style={{ width: 150, alignItems: 'center', padding: 20 }}>
            <SpecialIdPlate value={value} />
          </View>
        </Example>
      ))}
    </View>
  )
}
