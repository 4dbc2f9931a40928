import { StyleSheet, View } from 'react-native'
import { go } from '@/core/pages/navigation'
import { useText } from '@/i18n/useText'
import { IconButton } from '@/ui/IconButton'
import { dialog } from '@/ui/sheets/dialog'
import { colors } from '@/ui/theme'
import { useAction } from '@/ui/useAction'
import { useSupportUnread } from '../useSupportUnread'

/** Earlier chats, and the end of the present one. Without `end` there is none. */
export function SupportChatButtons({ end }: { end?: () => Promise<unknown> }) {
  const t = useText('screens')
  const { count } = useSupportUnread()
  const ending = useAction({
    ask: {
      title: t('supportChat.endTitle'),
      message: t('supportChat.endMsg'),
      yes: t('supportChat.endConfirm'),
      no: t('supportChat.cancel'),
      icon: 'chatbubbles-outline',
    },
    send: async () => end?.(),
    failed: (error) => dialog.fail(error, { title: t('supportChat.title'), refused: t('supportChat.endFailed') }),
  })
  return (
    <View style={styles.buttons}>
      <IconButton
        isPlain
        icon="time-outline"
        label={t('supportChat.history.title')}
        // Answers in an open chat are before their eyes. Others wait where only this button leads.
        count={end ? 0 : count}
        onPress={() => go('SupportHistory')}
      />
      {end && (
        <IconButton
          isPlain
          icon="exit-outline"
          label={t('supportChat.endTitle')}
          color={colors.error}
          disabled={ending.busy}
          onPress={() => ending.run()}
        />
      )}
    </View>
  )
}

const styles = StyleSheet.create({ buttons: { flexDirection: 'row' } })
