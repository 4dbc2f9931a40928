import { useState } from 'react'
import { Text } from 'react-native'
import { clock } from '@/core/times'
import { Example } from '../Example'
import { colors, typography } from '../theme'
import { SlideBar } from './SlideBar'

export function Gallery() {
  const [second, setSecond] = useState(1500)
  const [sliding, setSliding] = useState<number | null>(null)
  return (
    <>
      <Example name={`SlideBar: ${clock(sliding ?? second, '[h:]m:ss')}`}>
        <SlideBar
          name="Place in the film"
          value={second}
          max={5400}
          everyMs={50}
          onSlide={setSliding}
          onDone={(value) => {
            setSliding(null)
            setSecond(value)
          }}
        />
        <Text style={[typography.body, { color: colors.textSecondary }]}>Let go at {Math.round(second)} s</Text>
      </Example>
      <Example name="disabled, and without a length">
        <SlideBar name="Somebody else's film" value={1500} max={5400} disabled />
        <SlideBar name="No film" value={12} max={0} />
      </Example>
    </>
  )
}
