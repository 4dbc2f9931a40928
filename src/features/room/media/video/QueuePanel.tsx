import type { VideoQueueItem } from '@protocol/roomMedia'
import type { ReactNode } from 'react'
import { ScrollView, StyleSheet, Text, View } from 'react-native'
import { localizeHiddenName } from '@/features/people/hiddenNames'
import { useRoom } from '@/features/visit/useRoom'
import { useText } from '@/i18n/useText'
import { Button } from '@/ui/Button'
import { Icon } from '@/ui/Icon'
import { IconButton, type IconButtonProps } from '@/ui/IconButton'
import { MovingRows, RowPlace, useRowRests } from '@/ui/lists/RowPlace'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { shieldPresses } from '@/ui/sheets/pressShield'
import { Sheet } from '@/ui/sheets/Sheet'
import { colors, radius, spacing, typography } from '@/ui/theme'
import { roomVideo } from './roomVideo'
import { passBroken } from './videoErrors'
import { addVideo } from './videoSheets'
import { isVideoController } from './videoState'
import { youtubeThumbnail } from './youtubeId'

/** What plays next. Whoever controls the video also sees what others suggest. */
export function QueuePanel({ visible, close }: { visible: boolean; close: () => void }) {
  const t = useText('liveRoom')
  const common = useText('common')
  const isController = useRoom(isVideoController)
  const queue = useRoom(({ videoQueue }) => videoQueue)
  const pending = useRoom(({ videoPending }) => videoPending)

  return (
    <Sheet
      visible={visible}
      onClose={close}
      kind="bottom"
      title={t('video.playlist')}
      left={<Icon name="list" color={colors.accent} />}
      scrolls={false}
      footer={
        <View style={styles.actions}>
          {isController && queue.length > 0 && (
            <Button kind="quiet" icon="play-skip-forward" label={t('video.skip')} onPress={once(roomVideo.emitNext)} />
          )}
          <View style={styles.add}>
            {isController ? (
              <Button icon="add" label={t('video.addVideo')} onPress={() => addVideo('play')} />
            ) : (
              <Button icon="bulb-outline" label={t('video.recommend')} onPress={() => addVideo('recommend')} />
            )}
          </View>
        </View>
      }
    >
      <MovingRows count={pending.length + queue.length}>
        <ScrollView style={styles.list} contentContainerStyle={styles.rows}>
          {isController && pending.length > 0 && (
            <>
              <Title text={t('video.pendingTitle')} count={pending.length} />
              {pending.map((item, i) => (
                <Row key={item.id} item={item} place={i}>
                  <RowButton
                    icon="checkmark"
                    color={colors.success}
                    label={common('buttons.accept')}
                    onPress={() => {
                      roomVideo.emitRecommendRespond(item.id, true)
                      passBroken()
                    }}
                  />
                  <RowButton
                    icon="close"
                    color={colors.error}
                    label={common('buttons.decline')}
                    onPress={() => roomVideo.emitRecommendRespond(item.id, false)}
                  />
                </Row>
              ))}
            </>
          )}
          <Title text={t('video.upNext')} count={queue.length} />
          {queue.length === 0 && <Text style={styles.empty}>{t('video.queueEmpty')}</Text>}
          {queue.map((item, i) => (
            <Row key={item.id} item={item} place={pending.length + i}>
              {isController && (
                <RowButton
                  icon="trash-outline"
                  color={colors.error}
                  label={common('buttons.delete')}
                  onPress={() => roomVideo.emitDequeue(item.id)}
                />
              )}
            </Row>
          ))}
        </ScrollView>
      </MovingRows>
    </Sheet>
  )
}

/** The next entry moves up: a double tap would press that one too. */
const once = (run: () => unknown) => () => {
  shieldPresses()
  run()
}

function RowButton({ onPress, ...look }: IconButtonProps) {
  useRowRests()
  return <IconButton {...look} onPress={once(onPress)} />
}

const Title = ({ text, count }: { text: string; count: number }) => (
  <Text role="heading" style={styles.title}>
    {text} ({count})
  </Text>
)

type RowProps = { item: VideoQueueItem; place: number; children: ReactNode }

function Row({ item: { vid, title, byNick }, place, children }: RowProps) {
  return (
    <RowPlace value={place}>
      <View role="group" aria-label={title || vid} style={styles.row}>
        <FrescoImage source={youtubeThumbnail(vid)} style={styles.picture} />
        <View style={styles.words}>
          <Text numberOfLines={1} style={styles.name}>
            {title || vid}
          </Text>
          {byNick ? (
            <Text numberOfLines={1} style={styles.by}>
              {localizeHiddenName(byNick)}
            </Text>
          ) : null}
        </View>
        {children}
      </View>
    </RowPlace>
  )
}

const styles = StyleSheet.create({
  list: { maxHeight: 380 },
  rows: { gap: spacing.sm, paddingHorizontal: spacing.lg, paddingBottom: spacing.lg },
  title: { ...typography.h3, marginTop: spacing.sm, color: colors.text },
  empty: { ...typography.body, paddingVertical: spacing.lg, textAlign: 'center', color: colors.textSecondary },
  row: { minHeight: 44, flexDirection: 'row', alignItems: 'center', gap: spacing.sm },
  picture: { width: 56, height: 32, borderRadius: radius.xs, backgroundColor: colors.black },
  // Arabic names begin where the others do.
  words: { flex: 1, alignItems: 'flex-start' },
  name: { ...typography.body, color: colors.text },
  by: { ...typography.caption, color: colors.textSecondary },
  actions: { flexDirection: 'row', gap: spacing.sm },
  add: { flex: 1 },
})
