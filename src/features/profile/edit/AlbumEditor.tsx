import type { AlbumPhoto } from '@protocol/album'
import { useQuery } from '@tanstack/react-query'
import { useRef, useState } from 'react'
import { ActivityIndicator, ScrollView, StyleSheet, Text, View } from 'react-native'
import { useText } from '@/i18n/useText'
import { useMouseScroll } from '@/platform/screen/useMouseScroll'
import { Button } from '@/ui/Button'
import { FullScreenImageViewer } from '@/ui/pictures/FullScreenImageViewer'
import { dialog } from '@/ui/sheets/dialog'
import { colors, spacing, typography } from '@/ui/theme'
import { useAction } from '@/ui/useAction'
import { albumQuery } from '../page/albumApi'
import { AlbumAddTile } from './AlbumAddTile'
import { AlbumPhotoTile } from './AlbumPhotoTile'
import { addToAlbum, tellNotAdded } from './addToAlbum'
import { GAP, PITCH, TILE } from './albumOrder'
import { movePhoto, removePhoto } from './ownAlbum'

const MOST = 9

/** The photos on the own profile: add, remove, drag to another place. */
export function AlbumEditor({ userId }: { userId: string }) {
  const t = useText('components')
  const query = useQuery({ ...albumQuery(userId), refetchOnMount: 'always' })
  return (
    <View style={styles.section}>
      <View style={styles.head}>
        <Text style={styles.title}>{t('album.title')}</Text>
        {query.data && <Text style={styles.count}>{`${query.data.length}/${MOST}`}</Text>}
      </View>
      {query.data ? (
        <PhotoRow userId={userId} photos={query.data} />
      ) : (
        <View style={styles.missing}>
          {query.isPending ? (
            <ActivityIndicator size="small" color={colors.primary} />
          ) : (
            <Button kind="quiet" icon="refresh" label={t('common:buttons.retry')} onPress={query.refetch} />
          )}
        </View>
      )}
      <Text style={styles.hint}>{t('album.hint')}</Text>
    </View>
  )
}

function PhotoRow({ userId, photos }: { userId: string; photos: readonly AlbumPhoto[] }) {
  const row = useRef<ScrollView>(null)
  const [held, setHeld] = useState<string | null>(null)
  const [viewed, setViewed] = useState({ isOpen: false, at: 0 })
  const { askToRemove, move } = useChanges(userId)
  const adding = useAction({ send: () => addToAlbum(userId), failed: tellNotAdded })
  // It may vanish from under the finger.
  const isDragging = photos.some(({ _id }) => _id === held)
  useMouseScroll(row, isDragging)

  return (
    <>
      <ScrollView
        ref={row}
        horizontal
        scrollEnabled={!isDragging}
        showsHorizontalScrollIndicator={false}
        keyboardShouldPersistTaps="handled"
        style={styles.row}
        contentContainerStyle={styles.places}
      >
        {photos.length > 0 && (
          <View style={[styles.photos, { width: photos.length * PITCH - GAP }]}>
            {photos.map((photo, index) => (
              <AlbumPhotoTile
                key={photo._id}
                photo={photo}
                index={index}
                count={photos.length}
                isDragActive={held === photo._id}
                onLongPressStart={() => setHeld(photo._id)}
                onDragRelease={(place) => {
                  setHeld(null)
                  if (place !== index) move(index, place)
                }}
                onPress={() => setViewed({ isOpen: true, at: index })}
                onDelete={() => askToRemove(photo._id)}
              />
            ))}
          </View>
        )}
        {Array.from({ length: Math.max(0, MOST - photos.length) }, (_, slot) => (
          <AlbumAddTile
            key={slot}
            uploading={adding.busy && slot === 0}
            disabled={adding.busy}
            onPress={() => adding.run()}
          />
        ))}
      </ScrollView>
      <FullScreenImageViewer
        visible={viewed.isOpen}
        images={photos}
        initialIndex={viewed.at}
        onClose={() => setViewed({ ...viewed, isOpen: false })}
      />
    </>
  )
}

/** Not actions: a second one may begin while the first is under way. */
function useChanges(userId: string) {
  const t = useText('components')
  const tell = (title: string, refused: string) => (error: unknown) =>
    dialog.fail(error, { title, refused, icon: 'alert-circle-outline', withCode: false })
  return {
    async askToRemove(photoId: string) {
      const isSure = await dialog.ask({
        title: t('album.removePhotoTitle'),
        message: t('album.deleteConfirm'),
        icon: 'trash-outline',
        iconColor: colors.error,
        yes: t('album.remove'),
        no: t('album.keep'),
        danger: true,
      })
      if (isSure) await removePhoto(userId, photoId).catch(tell(t('album.error'), t('album.removePhotoError')))
    },
    move: (from: number, to: number) =>
      movePhoto(userId, from, to).catch(tell(t('album.reorderFailedTitle'), t('album.reorderFailedMessage'))),
  }
}

const styles = StyleSheet.create({
  section: { gap: spacing.sm },
  head: { flexDirection: 'row', justifyContent: 'space-between', alignItems: 'baseline' },
  title: { ...typography.h3, color: colors.text },
  count: { ...typography.caption, color: colors.textSecondary },
  // As high as the row: nothing moves for whoever writes below it.
  missing: { height: TILE + 2 * spacing.xs, alignItems: 'center', justifyContent: 'center' },
  // Up to the edges of the page: what goes on there can be seen.
  row: { marginHorizontal: -spacing.lg, flexGrow: 0 },
  // Room for a photo that is held, and larger.
  places: { paddingHorizontal: spacing.lg, paddingVertical: spacing.xs, gap: GAP },
  photos: { height: TILE, zIndex: 1 },
  hint: { ...typography.caption, color: colors.textMuted },
})
