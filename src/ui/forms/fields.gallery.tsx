import { useState } from 'react'
import { Example } from '../Example'
import { Icon } from '../Icon'
import { dialog } from '../sheets/dialog'
import { colors } from '../theme'
import { FormField, type FormFieldProps } from './FormField'
import { RadioTiles } from './RadioTiles'
import { SwitchRow } from './SwitchRow'

type FieldCase = { name: string; start?: string } & Omit<FormFieldProps, 'value' | 'onChange'>

const phone = <Icon name="call-outline" size={18} color={colors.textMuted} />

const cases: FieldCase[] = [
  { name: 'Empty', label: 'User name', placeholder: 'ayse' },
  { name: 'kind: email', kind: 'email', label: 'E-mail', start: 'ayse@example.com' },
  { name: 'kind: secret', kind: 'secret', label: 'Password', start: 'Yuvo1234' },
  { name: 'kind: digits, with something at the left', kind: 'digits', label: 'Phone number', left: phone },
  { name: 'kind: search', kind: 'search', placeholder: 'Search people', start: 'gece' },
  { name: 'kind: lines, with a limit', kind: 'lines', label: 'About you', max: 120, start: 'Müzik, kahve, gece.' },
  { name: 'error', label: 'User name', start: 'ayse', error: 'This name is taken.' },
  { name: 'error and limit', label: 'Room name', start: 'Gece Sohbeti', max: 12, error: 'Too long.' },
]

export function Gallery() {
  return (
    <>
      {cases.map(({ name, start, ...props }) => (
        <Example key={name} name={name}>
          <Field start={start} {...props} />
        </Example>
      ))}
      <Example name="onPress: opens a picker">
        <Picker />
      </Example>
      <Example name="RadioTiles">
        <Tiles />
      </Example>
      <Example name="SwitchRow: in use, busy, and not for this person">
        <Switches />
      </Example>
    </>
  )
}

function Field({ start = '', ...props }: Omit<FieldCase, 'name'>) {
  const [text, setText] = useState(start)
  return <FormField {...props} value={text} onChange={setText} />
}

const voices = [
  { value: 1, label: 'Quiet', icon: 'volume-low-outline' },
  { value: 2, label: 'Loud', icon: 'volume-high-outline' },
] as const

function Tiles() {
  const [loudness, setLoudness] = useState(1)
  return <RadioTiles label="Loudness" items={voices} value={loudness} onChange={setLoudness} />
}

function Switches() {
  const [isOn, setOn] = useState(true)
  const row = { isOn, onChange: setOn }
  return (
    <>
      <SwitchRow {...row} title="Hide the own place" text="Nobody sees which country you are in." />
      <SwitchRow {...row} busy title="Enter unseen" text="Rooms don't announce you." />
      <SwitchRow {...row} isClosed title="Hide from rankings" text="From VIP 5 on." />
    </>
  )
}

const genders = [
  { key: 'Female', label: 'Female' },
  { key: 'Male', label: 'Male' },
] as const

function Picker() {
  const [gender, setGender] = useState('')
  const pick = async () => setGender((await dialog.choose({ title: 'Gender', options: genders })) ?? gender)
  return <FormField label="Gender" placeholder="Choose" value={gender} onPress={pick} />
}
