import { ActionList } from './ActionList'
import { Example } from './Example'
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
