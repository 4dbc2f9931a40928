import type { RelationshipDetail } from '@protocol/relations'
import { useQuery } from '@tanstack/react-query'
import { useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { useNow } from '@/core/useNow'
import type { Person } from '@/features/people/toPerson'
import { useText } from '@/i18n/useText'
import { RefreshableScroll } from '@/ui/lists/RefreshableScroll'
import type { LoadState } from '@/ui/StateView'
import { spacing, typography } from '@/ui/theme'
import { bondDays } from '../bondDays'
import type { CpPairAvatarProps } from '../CpPairAvatar'
import { CpRelationCard } from '../CpRelationCard'
import { coupleTypeName, upgradeName } from '../coupleTypes'
import { CP } from '../cpArt'
import { Proposal } from '../Proposal'
import { tasksQuery } from '../relationQueries'
import { relationsChanged } from '../relationsChanged'
import { AskRow, useUnlockText } from './AskRow'
import { CapHint } from './CapHint'
import { CpLevels } from './CpLevels'
import { CpTasks } from './CpTasks'
import { chooseType } from './chooseType'
import { InviteSection } from './InviteSection'
import { openTask } from './openTask'
import { PairHeader } from './PairHeader'
import { type PairLayer, PairLayers } from './PairLayers'
import { ProfileBindRow } from './ProfileBindRow'
import { type PairView, pairPage, typesIn } from './pairPage'
import { Section } from './Section'
import { TypeChangeCard } from './TypeChangeCard'
import { UpgradeCard } from './UpgradeCard'
import { useCoupleActions } from './useCoupleActions'

type PairPageProps = {
  detail: RelationshipDetail
  query: LoadState & { data: unknown }
  partner: Person
  faces: CpPairAvatarProps
  /** Something else lies above the page: nothing comes by itself. */
  isCovered: boolean
}

/** How close the viewer and that person are, and what they can do about it. */
export function PairPage({ detail, query, partner, faces, isCovered }: PairPageProps) {
  const t = useText('screens')
  const now = useNow(60_000)
  const page = pairPage(partner.id, detail)
  const { run, busy } = useCoupleActions(partner.id, partner.name)
  const [layer, setLayer] = useState<PairLayer | null>(null)
  const tasks = useQuery(tasksQuery(partner.id)).data ?? []
  const { isBonded, invitation } = page
  const { relationType, saleType, saleLabel } = detail
  const type = saleLabel ? upgradeName(t, saleType, saleLabel) : coupleTypeName(t, relationType, relationType || '')

  // The partner has ended it meanwhile. Nothing may open again by itself, should they be a couple once more.
  if (!isBonded && layer !== null && layer !== 'points' && layer !== 'bonded') setLayer(null)

  async function ask() {
    const picked = await chooseType(t('couple.pickTier'), typesIn(detail))
    if (picked) run({ kind: 'ask', type: picked })
  }
  const accept = () => run({ kind: 'accept' }).then((isDone) => isDone && setLayer('bonded'))
  const answers = { page, partner: { name: partner.name, avatar: partner.avatar }, busy, run }

  return (
    <>
      <RefreshableScroll query={query} onRefresh={relationsChanged}>
        <PairHeader faces={faces} page={page} type={isBonded ? type : ''} onPress={() => setLayer('points')} />
        {invitation === 'received' && (
          <Proposal
            title={t('couple.asksYou', { name: partner.name })}
            accept={{ label: t('couple.accept'), onPress: accept }}
            refuse={{ label: t('couple.decline'), onPress: () => run({ kind: 'decline' }) }}
            busy={busy}
          />
        )}
        {page.isCapped && invitation !== 'received' && (
          <CapHint level={page.level} onAsk={page.canAsk ? ask : undefined} />
        )}
        {/* Nothing else looks like an answer while somebody waits for one. */}
        {invitation !== 'received' && (
          <>
            <Section title={t('cpCenter.lv4SubTitle')}>
              {isBonded ? (
                <ProfileBindRow {...answers} shown={detail.myProfilePartner} />
              ) : (
                <AskRow page={page} busy={busy} onAsk={ask} />
              )}
            </Section>
            <Section title={t('relationship.title')}>
              {isBonded ? (
                <View style={styles.cards}>
                  <CpRelationCard
                    title={`${type || 'CP'} LV${page.isLevelKnown ? page.level : '—'}`}
                    avatar={partner.avatar}
                    name={partner.name}
                    togetherDays={bondDays(detail.bondedAt, now) || null}
                    onMore={() => setLayer('menu')}
                  />
                </View>
              ) : (
                <NoCouple page={page} />
              )}
            </Section>
          </>
        )}
        {isBonded && detail.upgradeEnabled && (
          <UpgradeCard userId={partner.id} detail={detail} onOpen={() => setLayer('upgrade')} />
        )}
        {isBonded && detail.typeChangeEnabled && <TypeChangeCard userId={partner.id} detail={detail} />}
        {invitation && invitation !== 'received' && <InviteSection {...answers} invitation={invitation} onAsk={ask} />}
        {tasks.length > 0 && <CpTasks tasks={tasks} open={(key) => openTask(key, partner)} />}
        <CpLevels thresholds={detail.thresholds} relationPerks={detail.relationPerks} reached={page.level} />
        <Text style={styles.tip}>{t('relationship.tip')}</Text>
      </RefreshableScroll>
      <PairLayers
        layer={layer}
        show={setLayer}
        detail={detail}
        page={page}
        faces={faces}
        userId={partner.id}
        isCovered={isCovered}
        busy={busy}
        part={() => run({ kind: 'part' })}
        ask={ask}
      />
    </>
  )
}

function NoCouple({ page }: { page: PairView }) {
  const t = useText('screens')
  const unlock = useUnlockText(page.inviteLevel)
  return <Text style={styles.none}>{page.isUnlocked ? t('cpCenter.noCp') : unlock}</Text>
}

const styles = StyleSheet.create({
  cards: { flexDirection: 'row', padding: spacing.md },
  none: { ...typography.body, padding: spacing.lg, textAlign: 'center', color: CP.textSub },
  tip: { ...typography.sm, paddingVertical: spacing.lg, textAlign: 'center', color: CP.textSub },
})
