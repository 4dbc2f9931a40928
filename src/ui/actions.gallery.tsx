import { useState } from 'react'
import { Example } from './Example'
import { Accordion } from './lists/Accordion'
import { ActionList } from './lists/ActionList'
import { colors } from './theme'

const nothing = () => {}

export function Gallery() {
  return (
    <>
      <Example name="ActionList: rows">
        <ActionList
          items={[
            { label: 'Mute seat', icon: 'mic-off-outline', run: nothing },
            { label: 'Lock', icon: 'lock-closed-outline', value: 'Open', run: nothing },
            { label: 'Working on it', icon: 'sync-outline', busy: true, run: nothing },
            { label: 'Remove from Room', text: 'For 60 seconds', icon: 'ban-outline', tone: 'danger', run: nothing },
            { label: 'Host Seat', icon: 'shield-checkmark' },
          ]}
        />
      </Example>
      <Example name="ActionList: card">
        <ActionList
          look="card"
          items={[
            { label: 'Live support', text: 'Message our team', icon: 'headset-outline', count: 120, run: nothing },
            { label: 'Language', icon: 'language-outline', value: 'English', run: nothing },
            { label: 'Delete Account', icon: 'trash-outline', tone: 'danger', run: nothing },
          ]}
        />
      </Example>
      <Example name="ActionList: calm card">
        <ActionList
          look="card"
          isCalm
          items={[
            { label: 'Change Password', icon: 'key-outline', run: nothing },
            { label: 'Number', value: '+90 555 000 00 01  ✓', valueTone: 'success', run: nothing },
            { label: 'Gmail', value: 'a.very.long.address.of.somebody@mail.example.com  ✓', valueTone: 'success' },
            { label: 'Gmail', id: 'busy', value: 'Link Google', valueTone: 'primary', busy: true, run: nothing },
            { label: 'Request Pending', disabled: true },
            { label: 'Log Out', icon: 'log-out-outline', tone: 'danger', chevron: false, run: nothing },
          ]}
        />
      </Example>
      <Example name="ActionList: one of several">
        <Choice />
      </Example>
      <Example name="Accordion">
        <Accordion
          items={[
            { title: 'What are coins?', body: 'You buy them, and give them away as gifts.' },
            { title: 'And diamonds?', body: 'What others gave to you.' },
          ]}
        />
      </Example>
      <Example name="ActionList: grid">
        <ActionList
          look="grid"
          items={[
            { label: 'Lock', icon: 'lock-closed', color: colors.gold, checked: true, run: nothing },
            { label: 'Hide', icon: 'eye-off', color: colors.accent, checked: false, run: nothing },
            { label: 'Mic Mode', icon: 'grid', run: nothing },
            { label: 'Theme', icon: 'color-palette', color: colors.genderOther, run: nothing },
            { label: 'A very long label of two lines', icon: 'musical-notes', color: colors.success, run: nothing },
          ]}
        />
      </Example>
      <Example name="ActionList: bar">
        <ActionList
          look="bar"
          items={[
            { label: 'Follow', icon: 'person-add', tone: 'primary', run: nothing },
            { label: 'Message', icon: 'chatbubble', run: nothing },
            { label: 'Gift', icon: 'gift', color: colors.accent, run: nothing },
            { label: 'Remove from Seat', icon: 'exit', tone: 'warning', disabled: true, run: nothing },
          ]}
        />
      </Example>
    </>
  )
}

function Choice() {
  const [chosen, setChosen] = useState('TRY')
  const row = (id: string, emoji: string, label: string) => ({
    id,
    emoji,
    label,
    text: "Beans are shown in this country's value",
    checked: id === chosen,
    run: () => setChosen(id),
  })
  return (
    <ActionList
      look="card"
      isCalm
      name="Currency"
      items={[row('USD', '🌍', 'International'), row('TRY', '🇹🇷', 'Türkiye'), row('TRY2', '🇹🇷', 'Türkiye')]}
    />
  )
}
