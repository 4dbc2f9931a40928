import type { VipLevel } from '@protocol/vip'
import { StyleSheet, Text, View } from 'react-native'
import { AvatarWithFrame } from '@/features/people/AvatarWithFrame'
import { useText } from '@/i18n/useText'
import { colors, typography } from '@/ui/theme'
import { EntranceRibbon } from './EntranceRibbon'
import { entrancePack } from './entrancePack'
import { VipPill } from './VipPill'

/** Somebody of this level comes into a room. */
export function SampleEntrance({ entry }: { entry: VipLevel }) {
  const t = useText('screens')
  const { level, frameAnimationUrl, frameImageUrl } = entry
  return (
    <View style={styles.row}>
      <EntranceRibbon
        pack={entrancePack(level, 0)}
        face={
          <AvatarWithFrame
            profilePicture={null}
            name={NAME}
            equippedFrameUrl={frameAnimationUrl || frameImageUrl}
            size={30}
            frameOverflow
          />
        }
      >
        <View style={styles.pill}>
          <VipPill entry={entry} size={16} />
        </View>
        <Text numberOfLines={1} allowFontScaling={false} style={styles.words}>
          {t('vipCenter.sampleEntrance', { name: NAME })}
        </Text>
      </EntranceRibbon>
    </View>
  )
}

const NAME = 'Ayla'

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', height: 48, paddingLeft: 10 },
  pill: { marginLeft: 12 },
  words: { ...typography.md, fontWeight: '700', color: colors.white },
})
