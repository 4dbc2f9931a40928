import { useRef } from 'react'
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native'
import { Avatar } from '@/features/people/Avatar'
import { useText } from '@/i18n/useText'
import { useMouseScroll } from '@/platform/screen/useMouseScroll'
import { Button } from '@/ui/Button'
import { circle } from '@/ui/circle'
import { GradientBox } from '@/ui/GradientBox'
import { IconButton } from '@/ui/IconButton'
import { spacing, typography } from '@/ui/theme'
import { CP } from '../cpArt'
import { relateTypeNameTr, tierNameTr, tierRingColors } from '../guardianNames'
import { guardianFace } from './guardianRows'
import { TierPill } from './TierPill'
import { useUserGuardians } from './useUserGuardians'

type CardGuardiansProps = {
  userId: string
  onOpenProfile: (userId: string) => void
  /** To the page with all of them. */
  onOpenAll: () => void
}

/** On somebody's card in a room: who watches over them. */
export function CardGuardians({ userId, onOpenProfile, onOpenAll }: CardGuardiansProps) {
  const t = useText('screens')
  const { items, config, query } = useUserGuardians(userId)
  const row = useRef<ScrollView>(null)
  useMouseScroll(row)
  if (!query.data) return query.error && !query.isFetching && <Retry onPress={query.refetch} />
  if (items.length === 0) return <Text style={styles.none}>{t('guardian.noGuardianship')}</Text>
  return (
    <View style={styles.strip}>
      <ScrollView
        ref={row}
        horizontal
        showsHorizontalScrollIndicator={false}
        style={styles.row}
        contentContainerStyle={styles.people}
      >
        {items.map((guardian) => {
          const { id, name, avatar, canOpen } = guardianFace(guardian)
          const { relateLevel, relateType } = guardian
          const relation = relateTypeNameTr(t, relateType, config)
          return (
            <Pressable
              key={`${id} ${relateType}`}
              role="button"
              aria-label={`${relation}: ${name}`}
              disabled={!canOpen}
              onPress={() => onOpenProfile(id)}
              style={({ pressed }) => [styles.guardian, pressed && styles.pressed]}
            >
              <GradientBox colors={tierRingColors(relateLevel)} style={styles.ring}>
                <Avatar uri={avatar} name={name} size={RING - 4} />
              </GradientBox>
              <TierPill level={relateLevel} label={tierNameTr(t, relateLevel, '')} style={styles.tier} />
              <Text numberOfLines={1} style={styles.relation}>
                {relation}
              </Text>
            </Pressable>
          )
        })}
      </ScrollView>
      <IconButton icon="chevron-forward" label={t('guardian.title')} isPlain onPress={onOpenAll} />
    </View>
  )
}

function Retry({ onPress }: { onPress: () => void }) {
  const t = useText('common')
  return <Button kind="quiet" icon="refresh" label={t('buttons.retry')} onPress={onPress} />
}

const RING = 44

const styles = StyleSheet.create({
  none: { ...typography.sm, textAlign: 'center', color: CP.textMuted },
  strip: { flexDirection: 'row', alignItems: 'center' },
  row: { flex: 1 },
  people: { flexGrow: 1, justifyContent: 'center', gap: spacing.sm },
  guardian: { width: 72, alignItems: 'center' },
  ring: { ...circle(RING), alignItems: 'center', justifyContent: 'center' },
  // On the lower edge of the ring.
  tier: { marginTop: -spacing.sm },
  relation: { ...typography.xs, paddingTop: spacing.s2, color: CP.textSub },
  pressed: { opacity: 0.7 },
})
