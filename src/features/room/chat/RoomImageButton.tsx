import { ActivityIndicator, StyleSheet, Text } from 'react-native'
import { useRoom } from '@/features/visit/useRoom'
import { useText } from '@/i18n/useText'
import { Icon } from '@/ui/Icon'
import { colors, fonts, typography } from '@/ui/theme'
import { ComposerButton } from './ComposerButton'
import { openPacks, rightsLabel } from './quotas'
import { useImageRights } from './roomImages'
import { sendImage } from './sendImage'

/** Sends a picture, or sells the right to. It is there where pictures are allowed. */
export function RoomImageButton() {
  const t = useText('liveRoom')
  const rights = useImageRights()
  const ownImage = useRoom((room) => room.ownImage)
  if (!rights?.isOn) return null

  const { quota } = rights
  const isUploading = typeof ownImage === 'number'
  const press = () => {
    if (isUploading) return
    if (quota > 0) sendImage()
    else openPacks('imagePacks')
  }
  return (
    <ComposerButton
      label={t('roomImage.title')}
      busy={isUploading}
      badge={isUploading ? undefined : quota > 0 ? rightsLabel(quota) : '+'}
      badgeColor={quota > 0 ? undefined : colors.gold}
      onPress={press}
    >
      {isUploading ? (
        <>
          <ActivityIndicator size={34} color={colors.primary} style={StyleSheet.absoluteFill} />
          <Text allowFontScaling={false} style={styles.percent}>
            {ownImage}
          </Text>
        </>
      ) : (
        <Icon name="image-outline" size={19} color={colors.white} />
      )}
    </ComposerButton>
  )
}

const styles = StyleSheet.create({
  percent: { fontFamily: fonts.sans, fontSize: 11, fontWeight: typography.weight.bold, color: colors.text },
})
