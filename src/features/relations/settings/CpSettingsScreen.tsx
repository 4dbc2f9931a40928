import { useQuery } from '@tanstack/react-query'
import { useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { useSessionUser } from '@/core/session'
import { useText } from '@/i18n/useText'
import { RefreshableScroll } from '@/ui/lists/RefreshableScroll'
import { Screen } from '@/ui/Screen'
import { type LoadState, StateView } from '@/ui/StateView'
import { spacing, typography } from '@/ui/theme'
import { CpOperateSheet } from '../CpOperateSheet'
import { RELATION_CARD } from '../CpRelationCard'
import { couplesQuery } from '../couplesQuery'
import { CP } from '../cpArt'
import { ListedCard } from '../ListedCard'
import { Section } from '../pair/Section'
import { type ListedRelation, ownCouples } from '../relationList'
import { detailQuery } from '../relationQueries'
import { relationsChanged } from '../relationsChanged'
import { CpUpgradeSheet } from '../upgrade/CpUpgradeSheet'
import { openPair } from '../useRelationPresses'
import { BindPicker } from './BindPicker'
import { BoundRow } from './BoundRow'
import { useShowing } from './useShowing'

/** Which of the own couples everybody sees, and which one stands on the cover. */
export function CpSettingsScreen() {
  const t = useText('screens')
  const userId = useSessionUser((user) => user?._id ?? '')
  // Profiles load them once a visit. Here they are what it is all about.
  const query = useQuery({ ...couplesQuery(userId), staleTime: 0 })
  return (
    <Screen title={t('cpCenter.title')}>
      {query.data ? <Settings couples={ownCouples(query.data)} query={query} /> : <StateView query={query} />}
    </Screen>
  )
}

type Layer = 'menu' | 'upgrade' | 'picker'

type SettingsProps = { couples: ListedRelation[]; query: LoadState & { data: unknown } }

function Settings({ couples, query }: SettingsProps) {
  const t = useText('screens')
  const bindLevel = useBindLevel(couples[0]?.partner._id)
  const me = useSessionUser((user) => user)
  const { run, busy } = useShowing()
  // Whom it is about stays until the sheet has gone.
  const [open, setOpen] = useState<{ layer?: Layer; id?: string }>({})
  const close = () => setOpen(({ id }) => ({ id }))

  const bound = couples.find(({ profileBound }) => profileBound === true)
  const eligible = couples.filter(({ level = 0 }) => level >= bindLevel)
  const about = couples.find(({ partner }) => partner._id === open.id)
  const isOpen = (layer: Layer) => open.layer === layer && about !== undefined

  function toggle() {
    close()
    if (about) run({ kind: about.hidden ? 'show' : 'hide', couple: about })
  }
  function bind(couple: ListedRelation) {
    close()
    if (couple !== bound) run({ kind: 'bind', couple })
  }

  return (
    <>
      <RefreshableScroll query={query} onRefresh={relationsChanged}>
        <Section title={t('cpSettings.bindSection')}>
          <BoundRow
            bound={bound}
            canPick={eligible.length > 0}
            bindLevel={bindLevel}
            busy={busy}
            onPick={() => setOpen({ layer: 'picker' })}
            onUnbind={(couple) => run({ kind: 'unbind', couple })}
          />
        </Section>
        <Section title={t('relationship.title')}>
          {couples.length === 0 && <Text style={styles.none}>{t('cpCenter.noCp')}</Text>}
          <View style={styles.grid}>
            {couples.map((couple) => (
              <View key={couple.partner._id} style={styles.cell}>
                <ListedCard
                  relation={couple}
                  onPress={() => openPair(couple.partner)}
                  onMore={() => setOpen({ layer: 'menu', id: couple.partner._id })}
                />
              </View>
            ))}
          </View>
        </Section>
      </RefreshableScroll>
      <CpOperateSheet
        visible={isOpen('menu')}
        cardVisible={about?.hidden !== true}
        onToggleCard={busy ? undefined : toggle}
        onUpgrade={() => setOpen({ ...open, layer: 'upgrade' })}
        onClose={close}
      />
      <CpUpgradeSheet
        // What was chosen for one couple isn't meant for the next.
        key={open.id}
        visible={isOpen('upgrade')}
        userId={open.id ?? ''}
        myAvatar={me?.profilePicture}
        myFrame={me?.equippedFrameUrl}
        partnerAvatar={about?.partner.profilePicture}
        partnerFrame={about?.partner.equippedFrameUrl}
        partnerName={about?.partner.username}
        level={about?.level}
        // Late, when the partner has ended the couple meanwhile. Something else may lie open by then.
        onClose={() => setOpen((now) => (now.layer === 'upgrade' ? { id: now.id } : now))}
      />
      <BindPicker
        visible={open.layer === 'picker'}
        couples={eligible}
        bound={bound}
        busy={busy}
        onPick={bind}
        onClose={close}
      />
    </>
  )
}

/** From which level on a couple can stand on the cover. The server says so beside each couple. */
function useBindLevel(partnerId = ''): number {
  const { data } = useQuery({
    ...detailQuery(partnerId),
    enabled: partnerId !== '',
    placeholderData: (last) => last,
  })
  return data?.bindLevel || 4
}

const styles = StyleSheet.create({
  none: { ...typography.body, padding: spacing.lg, textAlign: 'center', color: CP.textSub },
  grid: { flexDirection: 'row', flexWrap: 'wrap', rowGap: spacing.md, paddingVertical: spacing.sm },
  // On narrow phones, where three would lie over each other, two stand in a row.
  cell: { width: '33.33%', minWidth: RELATION_CARD.width, alignItems: 'center' },
})
