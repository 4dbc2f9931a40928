import { StyleSheet, Text, View } from 'react-native'
import { short } from '@/core/numbers'
import { maskHero } from '@/features/visit/people/maskHeroes'
import { useRoom } from '@/features/visit/useRoom'
import { useText } from '@/i18n/useText'
import { circle } from '@/ui/circle'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { PictureButton } from '@/ui/pictures/PictureButton'
import { colors, spacing, typography } from '@/ui/theme'
import { avatarUri } from '../../ludo/l106'
import { IMG } from '../../ludo/ludoAssets'
import { ludoColors } from '../../ludo/ludoColors'
import { BUTTON_RATIO } from '../../ludo/overlays/ButtonPair'
import { OverlayCard } from '../../ludo/overlays/OverlayCard'
import type { MatchResult } from './matchChanges'

/** Who has won at the room's table, and what it has brought. */
export function ResultCard({ result, onClose }: { result: MatchResult; onClose: () => void }) {
  const { winner, prize, commission } = result
  const t = useText('screens')
  const hidden = useRoom((room) => room.hidden)
  const { name, avatar } = maskHero({ name: winner?.name, avatar: winner?.avatar }, hidden)
  return (
    <OverlayCard title={t('ludo106.title')} banner={IMG.winTitle} onClose={onClose}>
      <View style={styles.column}>
        {winner && (
          <>
            <FrescoImage source={{ uri: avatarUri(avatar) }} fallbackSource={IMG.defaultAvatar} style={styles.avatar} />
            <Text numberOfLines={1} style={styles.name}>
              {name}
            </Text>
            {winner.isBot && <Text style={styles.small}>{t('ludo106.robot')}</Text>}
          </>
        )}
        {prize > 0 ? (
          <View style={styles.prize}>
            <FrescoImage source={IMG.coin} style={styles.coin} />
            <Text style={styles.coins}>+{short(prize, 'stake')}</Text>
          </View>
        ) : (
          <Text style={styles.small}>{t('ludo106.room.noPrize')}</Text>
        )}
        {commission > 0 && (
          <Text style={styles.small}>{t('ludo106.room.commission', { amount: short(commission, 'stake') })}</Text>
        )}
        <View style={styles.button}>
          <PictureButton
            picture={IMG.btnYellow}
            ratio={BUTTON_RATIO}
            label={t('ludo106.room.ok')}
            color={ludoColors.dark}
            onPress={onClose}
          />
        </View>
      </View>
    </OverlayCard>
  )
}

const styles = StyleSheet.create({
  column: { alignItems: 'center', gap: spacing.s6 },
  avatar: circle(64),
  name: { ...typography.h2, maxWidth: '100%', color: colors.text },
  small: { ...typography.bodySm, color: colors.textSecondary, textAlign: 'center' },
  prize: { flexDirection: 'row', alignItems: 'center', gap: spacing.sm },
  coin: { width: 32, height: 32 },
  coins: { ...typography.display1, fontWeight: typography.weight.extrabold, color: ludoColors.gold },
  button: { width: 130 },
})
