import { StyleSheet, Text, View } from 'react-native'
import { useText } from '@/i18n/useText'
import { pickMedia } from '@/platform/pictures/pickMedia'
import type { PickedFile } from '@/platform/pictures/pickMedia.types'
import { Button } from '@/ui/Button'
import { IconButton } from '@/ui/IconButton'
import { dialog } from '@/ui/sheets/dialog'
import { colors, spacing, typography } from '@/ui/theme'
import { useAction } from '@/ui/useAction'
import { MAX_EVIDENCE } from './banChecks'
import { addEvidence, removeEvidence } from './banDrafts'

type EvidencePicksProps = {
  /** Against whom. */
  userId: string
  files: readonly PickedFile[]
  disabled: boolean
  /** What they have chosen may take a while to arrive. */
  onPicking: (isPicking: boolean) => void
}

/** Pictures and videos that show what somebody has done. */
export function EvidencePicks({ userId, files, disabled, onPicking }: EvidencePicksProps) {
  const t = useText('liveRoom')
  const { run, busy } = useAction({
    send: () => {
      onPicking(true)
      const max = MAX_EVIDENCE - files.length
      const picking = pickMedia({ kinds: ['image', 'video'], max, quality: 0.8, maxSide: 2048 })
      return picking.finally(() => onPicking(false))
    },
    done: (picked) => addEvidence(userId, picked),
    failed: () =>
      dialog.tell({ title: t('mod.failed'), message: t('mod.banPickFailed'), tone: 'error', icon: 'image-outline' }),
  })
  return (
    <View style={styles.part}>
      <Text style={styles.label}>{t('mod.banEvidenceLabel')}</Text>
      <Button
        kind="quiet"
        icon="images-outline"
        label={`${t('mod.banPick')} (${files.length}/${MAX_EVIDENCE})`}
        busy={busy}
        disabled={disabled || busy || files.length >= MAX_EVIDENCE}
        onPress={run}
      />
      {files.map((file) => {
        const name = file.name || (file.uri.split('/').pop() ?? '')
        return (
          <View key={file.uri} style={styles.file}>
            <Text numberOfLines={1} style={styles.name}>
              {file.type.startsWith('video') ? '🎬' : '🖼️'} {name}
            </Text>
            <IconButton
              isPlain
              icon="close"
              label={`${t('common:buttons.delete')}: ${name}`}
              disabled={disabled}
              onPress={() => removeEvidence(userId, file)}
            />
          </View>
        )
      })}
    </View>
  )
}

const styles = StyleSheet.create({
  part: { gap: spacing.xs },
  label: { ...typography.caption, color: colors.textSecondary },
  file: { flexDirection: 'row', alignItems: 'center', gap: spacing.sm },
  name: { ...typography.body, flex: 1, color: colors.text },
})
