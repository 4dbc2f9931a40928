import type { PartyConfig } from '@protocol/parties'
import { useState } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'
import { go } from '@/core/pages/navigation'
import { useText } from '@/i18n/useText'
import { IconButton } from '@/ui/IconButton'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { colors } from '@/ui/theme'
import { InfoSheet } from '../InfoSheet'
import { PARTY_ART } from '../partyArt'
import { partyRules } from './partyRules'

type SquareActionsProps = { config: PartyConfig | null | undefined; canCreate: boolean }

/** The best hosts, the rules, and a party of one's own. */
export function SquareActions({ config, canCreate }: SquareActionsProps) {
  const t = useText('liveRoom')
  const [showsRules, setShowsRules] = useState(false)
  const rules = t('partySquare.rulesTitle')
  return (
    <View style={styles.row}>
      <Pressable
        role="button"
        aria-label={t('partySquare.starTitle')}
        onPress={() => go('PartyStar')}
        style={({ pressed }) => [styles.trophy, pressed && styles.pressed]}
      >
        <FrescoImage source={PARTY_ART.leaderboard} resizeMode="contain" style={styles.art} />
      </Pressable>
      <IconButton isPlain icon="help-circle-outline" label={rules} onPress={() => setShowsRules(true)} />
      {canCreate && (
        <IconButton
          isPlain
          icon="add-circle"
          color={colors.primary}
          label={t('partySquare.createTitle')}
          onPress={() => go('PartyCreate')}
        />
      )}
      <InfoSheet
        visible={showsRules}
        title={rules}
        sections={partyRules(t, config)}
        onClose={() => setShowsRules(false)}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  trophy: { width: 40, height: 40, alignItems: 'center', justifyContent: 'center' },
  pressed: { opacity: 0.6 },
  art: { width: 30, height: 30 },
})
