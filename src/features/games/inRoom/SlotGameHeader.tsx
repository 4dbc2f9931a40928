import { type RefObject, useEffect, useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { useText } from '@/i18n/useText'
import type { WebPageHandle } from '@/platform/WebPage.types'
import { IconButton } from '@/ui/IconButton'
import { colors, spacing, typography } from '@/ui/theme'
import { HEADER } from './slotPanel'

type SlotGameHeaderProps = {
  title: string
  page: RefObject<WebPageHandle | null>
  isReady: boolean
  /** Of the page for Ludo, which has its sound among the settings. */
  ludo: { onMinimize: () => void; onSettings: () => void } | null
  onClose: () => void
}

export function SlotGameHeader({ title, page, isReady, ludo, onClose }: SlotGameHeaderProps) {
  const t = useText('screens')
  const room = useText('liveRoom')
  const [isMuted, setMuted] = useState(false)
  const toggle = () => {
    setMuted(!isMuted)
    page.current?.call('__yuvoSetMuted', !isMuted)
  }
  // A page that has begun anew knows nothing of it.
  useEffect(() => {
    if (isReady && isMuted) page.current?.call('__yuvoSetMuted', true)
  }, [page, isReady, isMuted])
  return (
    <View style={styles.header}>
      {ludo ? (
        <IconButton isPlain icon="contract" label={room('room.minimize')} onPress={ludo.onMinimize} />
      ) : (
        <View style={styles.space} />
      )}
      <Text role="heading" numberOfLines={1} style={styles.title}>
        {title || t('game.untitled')}
      </Text>
      {ludo ? (
        <IconButton isPlain icon="settings-outline" label={t('ludo106.settings')} onPress={ludo.onSettings} />
      ) : (
        <IconButton
          isPlain
          icon={isMuted ? 'volume-mute' : 'volume-high'}
          label={t(isMuted ? 'ludo106.soundOff' : 'ludo106.soundOn')}
          onPress={toggle}
        />
      )}
      <IconButton isPlain icon="close" label={t('game.close')} onPress={onClose} />
    </View>
  )
}

const styles = StyleSheet.create({
  header: { height: HEADER, flexDirection: 'row', alignItems: 'center', paddingHorizontal: spacing.xs },
  space: { width: 40 },
  title: { ...typography.body, flex: 1, textAlign: 'center', fontWeight: '700', color: colors.text },
})
