import { useState } from 'react'
import { Linking, Pressable, StyleSheet, Text, View } from 'react-native'
import { useText } from '@/i18n/useText'
import { Button } from '@/ui/Button'
import { FormField } from '@/ui/forms/FormField'
import { Icon } from '@/ui/Icon'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { Sheet } from '@/ui/sheets/Sheet'
import { colors, palette, radius, spacing, typography } from '@/ui/theme'
import { opensSiteInTab } from './opensSiteInTab'
import { handoffModal, type PickMode, pickVideo } from './videoSheets'
import { videoSite } from './videoSite'
import { extractYoutubeId, youtubeThumbnail } from './youtubeId'

type VideoChooseModalProps = { visible: boolean; params?: { mode: PickMode }; close: () => void }

/** A video by its link, or by looking around on the site. The link stays until it has been used. */
export function VideoChooseModal({ visible, params, close }: VideoChooseModalProps) {
  const t = useText('liveRoom')
  const [link, setLink] = useState('')
  const id = extractYoutubeId(link)
  const mode = params?.mode ?? 'play'

  const browse = () => {
    if (opensSiteInTab) Linking.openURL(videoSite.startPage)
    else handoffModal('videoChoose', 'videoBrowse', mode)
  }
  const pick = () => {
    if (!id || !pickVideo(id, mode)) return
    setLink('')
    close()
  }

  return (
    <Sheet
      visible={visible}
      onClose={close}
      kind="bottom"
      title={t('video.chooseTitle')}
      left={<Icon name="logo-youtube" color={palette.ruby.base} />}
      footer={
        mode === 'play' ? (
          <Button icon="play" label={t('video.play')} disabled={!id} onPress={pick} />
        ) : (
          <Button icon="add-circle" label={t('video.recommend')} disabled={!id} onPress={pick} />
        )
      }
    >
      <View style={styles.parts}>
        <Pressable role="button" onPress={browse} style={({ pressed }) => [styles.browse, pressed && styles.pressed]}>
          <Icon name="logo-youtube" color={palette.ruby.base} />
          <Text style={styles.browseText}>{t('video.browse')}</Text>
          <Icon name="chevron-forward" size={18} color={colors.textSecondary} />
        </Pressable>
        <View style={styles.or}>
          <View style={styles.line} />
          <Text style={styles.hint}>{t('video.or')}</Text>
          <View style={styles.line} />
        </View>
        <FormField
          kind="search"
          placeholder={t('video.pastePlaceholder')}
          value={link}
          onChange={setLink}
          onSubmit={pick}
          error={link && !id ? t('video.invalidLink') : undefined}
          left={<Icon name="link" size={18} color={colors.textMuted} />}
        />
        {id && (
          <View style={styles.preview}>
            <FrescoImage source={youtubeThumbnail(id)} style={styles.picture} />
            <Text numberOfLines={1} style={styles.hint}>
              {id}
            </Text>
          </View>
        )}
      </View>
    </Sheet>
  )
}

const styles = StyleSheet.create({
  parts: { gap: spacing.md },
  browse: {
    minHeight: 52,
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.md,
    paddingHorizontal: spacing.lg,
    borderRadius: radius.md,
    backgroundColor: palette.glass.base,
  },
  browseText: { ...typography.bodyLg, flex: 1, color: colors.text },
  pressed: { opacity: 0.6 },
  or: { flexDirection: 'row', alignItems: 'center', gap: spacing.md },
  line: { flex: 1, height: 1, backgroundColor: palette.glass.borderSoft },
  hint: { ...typography.caption, color: colors.textSecondary },
  preview: { alignItems: 'center', gap: spacing.s6 },
  picture: { width: 220, height: 124, borderRadius: radius.md, backgroundColor: colors.black },
})
