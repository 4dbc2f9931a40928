import { useQuery } from '@tanstack/react-query'
import { useEffect } from 'react'
import { StyleSheet, Text } from 'react-native'
import { useSwipeBack } from '@/core/pages/useSwipeBack'
import { useText } from '@/i18n/useText'
import { Screen } from '@/ui/Screen'
import { StateView } from '@/ui/StateView'
import { colors, spacing, typography } from '@/ui/theme'
import { ArtNotice } from '../ArtNotice'
import { getPartyConfig } from '../partiesApi'
import { PARTY_ART } from '../partyArt'
import { DetailsStep } from './DetailsStep'
import { PosterStep } from './PosterStep'
import { leaveDraft, showStep, usePartyDraft } from './partyDraft'
import { readRules } from './partyForm'

/** The form with which hosts announce a party in their room. */
export function PartyCreateScreen() {
  const t = useText('liveRoom')
  const query = useQuery({ queryKey: ['partyForm'], queryFn: async () => readRules(await getPartyConfig()) })
  const step = usePartyDraft((draft) => draft.step)
  useEffect(() => leaveDraft, [])

  const rules = query.data
  const isReady = rules?.isOpen === true
  const isSecond = isReady && step === 2
  useSwipeBack(!isSecond)

  return (
    <Screen
      title={t('partySquare.createTitle')}
      right={isReady && <Text style={styles.step}>{t('partySquare.step', { n: step })}</Text>}
      onBack={isSecond ? () => showStep(1) : undefined}
    >
      {!rules && <StateView query={query} failed={t('partySquare.loadFailed')} />}
      {rules && !isReady && <ArtNotice art={PARTY_ART.emptyList} text={t('partySquare.disabled')} />}
      {isReady && step === 1 && <DetailsStep rules={rules} />}
      {isSecond && <PosterStep rules={rules} reload={query.refetch} />}
    </Screen>
  )
}

const styles = StyleSheet.create({
  step: { ...typography.body, paddingHorizontal: spacing.sm, color: colors.textSecondary },
})
