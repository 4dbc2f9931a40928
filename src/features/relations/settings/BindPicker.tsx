import { useState } from 'react'
import { StyleSheet, Text } from 'react-native'
import { toPerson } from '@/features/people/toPerson'
import { UserRow } from '@/features/people/UserRow'
import { useText } from '@/i18n/useText'
import { Button } from '@/ui/Button'
import { Icon } from '@/ui/Icon'
import { Sheet } from '@/ui/sheets/Sheet'
import { typography } from '@/ui/theme'
import { CP } from '../cpArt'
import { type ListedRelation, relationTitle } from '../relationList'

type BindPickerProps = {
  visible: boolean
  /** Those of a high enough level. */
  couples: readonly ListedRelation[]
  /** Chosen at first. */
  bound: ListedRelation | undefined
  busy: boolean
  onPick: (couple: ListedRelation) => void
  onClose: () => void
}

/** Which couple stands on the cover. */
export function BindPicker({ visible, couples, bound, busy, onPick, onClose }: BindPickerProps) {
  const t = useText('screens')
  const [tapped, setTapped] = useState('')
  const pickedId = tapped || (bound ?? couples[0])?.partner._id
  const picked = couples.find(({ partner }) => partner._id === pickedId)
  return (
    <Sheet
      visible={visible}
      kind="bottom"
      title={t('cpSettings.pickTitle')}
      footer={<Button label={t('cpCenter.bind')} disabled={!picked || busy} onPress={() => picked && onPick(picked)} />}
      onClose={onClose}
      onClosed={() => setTapped('')}
    >
      {couples.map((couple) => {
        const isPicked = couple === picked
        const hidden = couple.hidden ? ` · ${t('cpSettings.hidden')}` : ''
        return (
          <UserRow
            key={couple.partner._id}
            person={toPerson(couple.partner, { byName: true })}
            size={48}
            line2={<Text style={styles.title}>{`${relationTitle(t, couple)}${hidden}`}</Text>}
            right={
              <Icon
                name={isPicked ? 'radio-button-on' : 'radio-button-off'}
                size={22}
                color={isPicked ? CP.brandText : CP.textMuted}
              />
            }
            onPress={() => setTapped(couple.partner._id)}
          />
        )
      })}
    </Sheet>
  )
}

const styles = StyleSheet.create({ title: { ...typography.sm, color: CP.textSub } })
