import type { RewardKind, SpecialIdPattern } from '@protocol/staff'
import { useQuery } from '@tanstack/react-query'
import { StyleSheet, Text, View } from 'react-native'
import { keptAWhile } from '@/core/queryClient'
import { recordsIn } from '@/core/records'
import { type LoadState, StateView } from '@/ui/StateView'
import { colors, spacing, typography } from '@/ui/theme'
import { StaffChips } from '../StaffChips'
import { staffListSpecialIdPatterns, staffListStoreItemsAll } from '../staffApi'
import { shapesOf, type Thing, thingsOf, VIP_LEVELS } from './rewardKinds'
import { ThingBox } from './ThingBox'

type ThingPickerProps = { kind: RewardKind; value: Thing | null; onChange: (thing: Thing) => void }

/** Up to fifty requests: whoever rewards one person after the other waits for them once. */
const kept = { ...keptAWhile, staleTime: keptAWhile.gcTime }

/** What there is of a kind, to choose one. */
export function ThingPicker({ kind, value, onChange }: ThingPickerProps) {
  // Both are asked for at once, and neither waits for the other.
  const items = useQuery({ ...kept, queryKey: ['staffStoreItems'], queryFn: staffListStoreItemsAll })
  const patterns = useQuery({ ...kept, queryKey: ['staffIdPatterns'], queryFn: loadPatterns })

  if (kind === 'vip') {
    const choose = (level: string) => onChange(VIP_LEVELS.find(({ key }) => key === level) as Thing)
    return (
      <View style={styles.part}>
        <Text style={styles.title}>VIP seviyesi</Text>
        <StaffChips name="VIP seviyesi" items={VIP_LEVELS} value={value?.key ?? null} onChange={choose} />
      </View>
    )
  }
  if (kind === 'specialId') {
    const shapes = patterns.data && shapesOf(patterns.data)
    return <Things title="Özel ID deseni" things={shapes} query={patterns} {...{ value, onChange }} />
  }
  const things = items.data && thingsOf(kind, items.data)
  return (
    <Things
      // Each kind begins at its top.
      key={kind}
      title={`Mağaza öğesi${things ? ` (${things.length})` : ''}`}
      things={things}
      query={items}
      {...{ value, onChange }}
    />
  )
}

type ThingsProps = Omit<ThingPickerProps, 'kind'> & { title: string; things?: readonly Thing[]; query: LoadState }

const Things = ({ title, things, query, value, onChange }: ThingsProps) => (
  <View style={styles.part}>
    <Text style={styles.title}>{title}</Text>
    {!things && <StateView query={query} />}
    {things?.length === 0 && <Text style={styles.none}>Öğe bulunamadı</Text>}
    {things && things.length > 0 && <ThingBox name={title} {...{ things, value, onChange }} />}
  </View>
)

async function loadPatterns(): Promise<readonly SpecialIdPattern[]> {
  const answer = await staffListSpecialIdPatterns()
  // Some answers are the list itself.
  return recordsIn(answer && 'patterns' in answer ? answer.patterns : (answer as SpecialIdPattern[] | null))
}

const styles = StyleSheet.create({
  part: { gap: spacing.s6 },
  title: { ...typography.caption, color: colors.textSecondary },
  none: { ...typography.body, color: colors.textMuted },
})
