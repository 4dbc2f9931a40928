import { type ReactNode, useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { FriendPicker } from '@/features/people/lists/FriendPicker'
import type { Person } from '@/features/people/toPerson'
import { FormField } from '@/ui/forms/FormField'
import { Icon } from '@/ui/Icon'
import { Sheet } from '@/ui/sheets/Sheet'
import { colors, radius, spacing, typography } from '@/ui/theme'

type GiftSheetProps = {
  visible: boolean
  title: string
  /** What is given. */
  gift?: string
  /** Beside each friend. Without it there is only a paper plane. */
  send?: string
  texts: { search: string; loading?: string; none: string; notFound?: string }
  /** Whom it is on its way to. Until the answer is there nothing closes the sheet. */
  busyId?: string
  onPick: (friend: Person) => void
  onClose: () => void
  /** Other ways to somebody, above the friends. */
  children?: ReactNode
}

/** Whom a present is for. */
export function GiftSheet({ visible, title, gift, send, texts, busyId, onPick, onClose, children }: GiftSheetProps) {
  const [search, setSearch] = useState('')
  return (
    <Sheet
      visible={visible}
      onClose={onClose}
      onClosed={() => setSearch('')}
      kind="bottom"
      height="75%"
      scrolls={false}
      title={title}
      busy={busyId !== undefined}
    >
      {gift && (
        <Text numberOfLines={1} style={styles.gift}>
          {gift}
        </Text>
      )}
      {children}
      <View style={styles.search}>
        <FormField kind="search" placeholder={texts.search} value={search} onChange={setSearch} />
      </View>
      <FriendPicker
        isGift
        search={search}
        texts={texts}
        busyId={busyId}
        right={() => <SendMark label={send} />}
        onPick={onPick}
      />
    </Sheet>
  )
}

/** The row around it is the button. */
function SendMark({ label }: { label?: string }) {
  return (
    <View style={[styles.mark, label !== undefined && styles.chip]}>
      <Icon name="paper-plane-outline" size={14} color={colors.primary} />
      {label && <Text style={styles.chipText}>{label}</Text>}
    </View>
  )
}

const styles = StyleSheet.create({
  gift: { ...typography.body, paddingHorizontal: spacing.lg, textAlign: 'center', color: colors.textSecondary },
  search: { paddingHorizontal: spacing.lg, paddingVertical: spacing.sm },
  mark: { flexDirection: 'row', alignItems: 'center', gap: spacing.xs, padding: spacing.sm },
  chip: { borderRadius: radius.pill, backgroundColor: colors.primaryFade, paddingHorizontal: spacing.md },
  chipText: { ...typography.bodySm, fontWeight: typography.weight.semibold, color: colors.primary },
})
