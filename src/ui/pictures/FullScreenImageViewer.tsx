import { useState } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useText } from '@/i18n/useText'
import { FocusedView } from '@/platform/screen/FocusedView'
import { Icon } from '../Icon'
import { OverlaySheet } from '../sheets/OverlaySheet'
import { colors, radius, spacing, typography } from '../theme'
import { PicturePager } from './PicturePager'
import { type SaveLabels, SavePictureButton } from './SavePictureButton'

export type FullScreenImageViewerProps = {
  visible: boolean
  /** `url` goes before `uri`. */
  images: readonly { url?: string; uri?: string }[]
  initialIndex?: number
  /** The pictures can be saved, in these words. */
  save?: SaveLabels
  /** For whoever looks at many: a tap anywhere closes it. */
  tapCloses?: boolean
  onClose: () => void
}

/** Pictures over the whole screen, to swipe through. */
export function FullScreenImageViewer({ visible, ...rest }: FullScreenImageViewerProps) {
  const [opening, setOpening] = useState({ visible, count: 0 })
  if (opening.visible !== visible) setOpening({ visible, count: opening.count + Number(visible) })

  return (
    <OverlaySheet visible={visible} animationType="fade" onRequestClose={rest.onClose}>
      {/* Opened again while it still fades out, it must not go on at the old page. */}
      <Viewer key={opening.count} {...rest} />
    </OverlaySheet>
  )
}

function Viewer(props: Omit<FullScreenImageViewerProps, 'visible'>) {
  const { images, initialIndex = 0, save, tapCloses, onClose } = props
  const t = useText('common')
  const { top, bottom } = useSafeAreaInsets()
  const [page, setPage] = useState(initialIndex)
  const addresses = images.map(({ url, uri }) => url || uri || '')
  const shown = addresses[page]

  return (
    <FocusedView role="dialog" aria-modal style={styles.window}>
      <PicturePager addresses={addresses} page={page} onPage={setPage} onTap={tapCloses ? onClose : undefined} />
      <Pressable
        role="button"
        aria-label={t('buttons.close')}
        hitSlop={4}
        onPress={onClose}
        style={[styles.close, { top: Math.max(50, top + spacing.xs) }]}
      >
        <Icon name="close" size={26} color={colors.white} />
      </Pressable>
      {images.length > 1 && (
        <View style={[styles.counter, { bottom: Math.max(40, bottom + spacing.xs) }]}>
          <Text style={styles.count}>{`${page + 1} / ${images.length}`}</Text>
        </View>
      )}
      {/* A late answer must not mark the next picture. */}
      {save && shown && <SavePictureButton key={shown} url={shown} labels={save} />}
    </FocusedView>
  )
}

const styles = StyleSheet.create({
  window: { flex: 1, backgroundColor: colors.black },
  close: {
    position: 'absolute',
    right: 20,
    padding: 6,
    borderRadius: radius.r20,
    backgroundColor: 'rgba(0,0,0,0.6)',
  },
  counter: {
    position: 'absolute',
    alignSelf: 'center',
    paddingHorizontal: spacing.md,
    paddingVertical: spacing.s6,
    borderRadius: radius.md,
    backgroundColor: 'rgba(0,0,0,0.5)',
  },
  count: { ...typography.body, color: colors.white },
})
