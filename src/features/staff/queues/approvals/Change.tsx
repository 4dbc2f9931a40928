import type { ReactNode } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { Icon } from '@/ui/Icon'
import { colors, palette, radius, spacing, typography } from '@/ui/theme'
import { JudgedPicture } from './JudgedPicture'

/** What is there now, and what is wanted in its place. */
function Change({ now, next, middle }: { now: ReactNode; next: ReactNode; middle?: ReactNode }) {
  return (
    <View style={styles.row}>
      <View style={styles.side}>
        <Text style={styles.label}>Şimdiki</Text>
        {now}
      </View>
      {middle}
      <View style={styles.side}>
        <Text style={[styles.label, styles.new]}>Yeni</Text>
        {next}
      </View>
    </View>
  )
}

type PictureChangeProps = { now: string | undefined; next: string | undefined; isRound?: boolean }

export function PictureChange({ now, next, isRound = false }: PictureChangeProps) {
  const shape = isRound ? styles.round : styles.square
  return (
    <Change
      now={<JudgedPicture url={now} label="Şimdiki resmi büyüt" style={shape} />}
      next={<JudgedPicture url={next} label="Yeni resmi büyüt" style={shape} />}
    />
  )
}

export const NameChange = ({ now, next }: { now: string; next: string }) => (
  <Change
    now={<Name>{now}</Name>}
    middle={
      <View style={styles.arrow}>
        <Icon name="arrow-forward" size={18} color={colors.textMuted} />
      </View>
    }
    next={<Name>{next}</Name>}
  />
)

const Name = ({ children }: { children: string }) => (
  <View style={styles.box}>
    {/* Room for the longest one. */}
    <Text numberOfLines={3} style={styles.name}>
      {children}
    </Text>
  </View>
)

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: spacing.sm },
  side: { flex: 1, gap: spacing.xs },
  // Beside the first line of the names.
  arrow: { marginTop: 29 },
  label: { ...typography.caption, textAlign: 'center', color: colors.textSecondary },
  new: { color: colors.warning },
  square: { borderRadius: radius.md },
  round: { borderRadius: radius.full },
  box: { padding: spacing.sm, borderRadius: radius.sm, backgroundColor: palette.glass.base },
  name: { ...typography.body, textAlign: 'center', color: colors.text },
})
