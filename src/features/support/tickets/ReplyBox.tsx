import { StyleSheet, View } from 'react-native'
import { readAnew } from '@/core/queryClient'
import { ComposerBar } from '@/features/chat/composer/ComposerBar'
import { i18n } from '@/i18n/i18n'
import { useText } from '@/i18n/useText'
import { PhotoPicks } from '@/ui/forms/PhotoPicks'
import { useAddPhotos } from '@/ui/forms/useAddPhotos'
import { IconButton } from '@/ui/IconButton'
import { dialog } from '@/ui/sheets/dialog'
import { colors, palette, spacing } from '@/ui/theme'
import { keepTicket, ticketQuery } from './knownTickets'
import { changeDraft, draftOf, sendDraft, useTicketDraft } from './ticketDrafts'
import { replyToTicket } from './ticketsApi'
import { useTicketPhotos } from './useTicketPhotos'

/** Where somebody answers below their ticket. */
export function ReplyBox({ ticketId }: { ticketId: string }) {
  const t = useText('screens')
  const { message, photos, state } = useTicketDraft(ticketId)
  const picking = useTicketPhotos(ticketId)
  const { run } = useAddPhotos(picking)
  const isFull = photos.length >= picking.max

  return (
    <View style={styles.box}>
      <ComposerBar
        value={message}
        placeholder={t('ticketDetail.replyPlaceholder')}
        maxLength={1000}
        maxHeight={100}
        above={
          photos.length > 0 && (
            <View style={styles.photos}>
              <PhotoPicks {...picking} size={60} inset={spacing.s10} disabled={state === 'sending'} />
            </View>
          )
        }
        left={
          <IconButton
            isPlain
            icon="image-outline"
            label={t('createTicket.addImages')}
            color={isFull ? palette.cyan.edge : colors.primary}
            disabled={isFull || state !== 'written'}
            onPress={run}
          />
        }
        busy={state === 'sending'}
        disabled={state !== 'written'}
        onChangeText={(text) => changeDraft(ticketId, { message: text })}
        onSend={() => sendReply(ticketId)}
      />
    </View>
  )
}

async function sendReply(ticketId: string): Promise<void> {
  const t = i18n.bind('screens')
  const { message, photos, state } = draftOf(ticketId)
  if (state !== 'written') return
  const look = { title: t('ticketDetail.error'), icon: 'alert-circle-outline' } as const
  if (!message.trim() && photos.length === 0) {
    return dialog.tell({ ...look, message: t('ticketDetail.emptyReply'), tone: 'error' })
  }
  try {
    const answer = await sendDraft(ticketId, (draft) => replyToTicket(ticketId, draft.message.trim(), draft.photos))
    if (answer?.ticket) keepTicket(answer.ticket)
  } catch (error) {
    // It may stand there all the same.
    void readAnew([ticketQuery(ticketId).queryKey])
    // By now they may be anywhere.
    await dialog.fail(error, { ...look, fallback: t('ticketDetail.sendFailed'), isNews: true })
  }
}

const styles = StyleSheet.create({
  box: { width: '100%', maxWidth: 600, alignSelf: 'center', borderTopWidth: 1, borderColor: colors.border },
  photos: { paddingHorizontal: spacing.s10, paddingTop: spacing.xs },
})
