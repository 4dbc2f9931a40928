import { useState } from 'react'
import { Text } from 'react-native'
import { useNow } from '@/core/useNow'
import { phoneLocale } from '@/i18n/latinDigits'
import { Button } from '../Button'
import { Example } from '../Example'
import { colors, typography } from '../theme'
import { pickCountry, popularCountries } from './pickCountry'
import { pickDate } from './pickDate'
import { WheelPicker } from './WheelPicker'

type Asks = Record<string, (onTurn: (date: Date) => void) => Promise<unknown>>

const WEEK_MS = 7 * 86_400_000

const asks: Asks = {
  'pickCountry: for a phone number': () => pickCountry({ first: popularCountries, value: 'TR' }),
  'pickCountry: titled': () => pickCountry({ title: 'Where from?', value: 'AF' }),
  'pickDate: a birthday': (onTurn) =>
    pickDate({
      title: 'Date of Birth',
      value: new Date(2000, 0, 1),
      min: new Date(1900, 0, 1),
      max: new Date(2008, 2, 5),
      onTurn,
    }),
  'pickDate: with minutes, from now on': (onTurn) =>
    pickDate({ title: 'The party begins', minutes: 1, min: new Date(), onTurn }),
  'pickDate: within a week, in steps of five minutes': (onTurn) =>
    pickDate({ title: 'The party begins', minutes: 5, min: new Date(), max: new Date(Date.now() + WEEK_MS), onTurn }),
  'pickDate: no title': () => pickDate(),
}

export function Gallery() {
  const [answer, setAnswer] = useState('No answer yet')
  const [row, setRow] = useState(3)
  const now = useNow()
  return (
    <>
      <Example name="Pickers">
        {Object.entries(asks).map(([name, ask]) => (
          <Button
            key={name}
            kind="quiet"
            label={name}
            onPress={async () => {
              const given = await ask((date) => setAnswer(`Turned to ${date}`))
              setAnswer(`Answer: ${given instanceof Date ? given : JSON.stringify(given)}`)
            }}
          />
        ))}
        <Text role="status" style={[typography.body, { color: colors.textSecondary }]}>
          {answer}
        </Text>
      </Example>
      <Example name="WheelPicker: the last two can't be chosen">
        <WheelPicker
          name="Seats"
          labels={['2 seats', '4 seats', '6 seats', '8 seats', '10 seats', '12 seats', '16 seats']}
          value={row}
          onChange={(next) => setRow(Math.min(next, 4))}
        />
      </Example>
      <Example name="useNow">
        <Text style={[typography.numberLg, { color: colors.text }]}>
          {new Date(now).toLocaleTimeString(phoneLocale)}
        </Text>
      </Example>
    </>
  )
}
