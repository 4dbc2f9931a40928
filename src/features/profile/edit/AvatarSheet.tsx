import type { DefaultPicture } from '@protocol/auth'
import { useQuery } from '@tanstack/react-query'
import { useRef } from 'react'
import { ActivityIndicator, Pressable, ScrollView, StyleSheet, Text, View } from 'react-native'
import { getDefaultProfileImages } from '@/features/auth/authApi'
import { Avatar } from '@/features/people/Avatar'
import { useText } from '@/i18n/useText'
import { useMouseScroll } from '@/platform/screen/useMouseScroll'
import { Button } from '@/ui/Button'
import { StateView } from '@/ui/StateView'
import { Sheet } from '@/ui/sheets/Sheet'
import { colors, spacing, typography } from '@/ui/theme'

type AvatarSheetProps = {
  visible: boolean
  /** A new picture is on its way. */
  busy: boolean
  onClose: () => void
  onUpload: () => void
  onChoose: (picture: DefaultPicture) => void
}

/** Where a new profile picture comes from: the own gallery, or those that everybody can have. */
export function AvatarSheet({ visible, busy, onClose, onUpload, onChoose }: AvatarSheetProps) {
  const t = useText('screens')
  const pictures = useQuery({
    queryKey: ['auth', 'default pictures'],
    queryFn: getDefaultProfileImages,
    // Once for each visit to the page.
    staleTime: Number.POSITIVE_INFINITY,
    enabled: visible,
  })
  const { male = [], female = [] } = pictures.data ?? {}

  return (
    <Sheet visible={visible} busy={busy} onClose={onClose} kind="bottom" title={t('editProfile.changeProfileImage')}>
      <View style={[styles.content, busy && styles.resting]}>
        <Button label={`📷 ${t('editProfile.uploadFromGallery')}`} disabled={busy} onPress={onUpload} />
        <View style={styles.gallery}>
          {pictures.data ? (
            <>
              <PictureRow title={t('editProfile.categoryMale')} {...{ pictures: male, busy, onChoose }} />
              <PictureRow title={t('editProfile.categoryFemale')} {...{ pictures: female, busy, onChoose }} />
            </>
          ) : (
            <StateView
              query={pictures}
              loading={t('editProfile.loadingImages')}
              failed={t('editProfile.unableLoadImages')}
            />
          )}
        </View>
      </View>
      {busy && (
        <View accessibilityLiveRegion="polite" style={styles.cover}>
          <ActivityIndicator size="large" color={colors.primary} />
          <Text style={styles.waiting}>{t('editProfile.updatingImage')}</Text>
        </View>
      )}
    </Sheet>
  )
}

type PictureRowProps = {
  title: string
  pictures: readonly DefaultPicture[]
  busy: boolean
  onChoose: (picture: DefaultPicture) => void
}

function PictureRow({ title, pictures, busy, onChoose }: PictureRowProps) {
  const row = useRef<ScrollView>(null)
  useMouseScroll(row)
  if (pictures.length === 0) return null
  return (
    <View style={styles.category}>
      <Text style={styles.title}>{title}</Text>
      <ScrollView
        ref={row}
        horizontal
        showsHorizontalScrollIndicator={false}
        keyboardShouldPersistTaps="handled"
        style={styles.row}
        contentContainerStyle={styles.pictures}
      >
        {pictures.map((picture) => (
          <Pressable
            key={picture.filename}
            role="button"
            aria-label={picture.name ?? title}
            disabled={busy}
            onPress={() => onChoose(picture)}
            style={({ pressed }) => [styles.picture, pressed && styles.pressed]}
          >
            <Avatar uri={picture.url} size={PICTURE} fallback="glyph" />
            <Text numberOfLines={1} style={styles.name}>
              {picture.name}
            </Text>
          </Pressable>
        ))}
      </ScrollView>
    </View>
  )
}

const PICTURE = 80

const styles = StyleSheet.create({
  content: { gap: spacing.lg, paddingBottom: spacing.lg },
  resting: { opacity: 0.2 },
  // So that nothing jumps when the pictures arrive.
  gallery: { minHeight: 280, gap: spacing.lg },
  category: { gap: spacing.sm },
  title: { ...typography.h3, color: colors.text },
  row: { marginHorizontal: -spacing.lg },
  pictures: { paddingHorizontal: spacing.lg, gap: spacing.md },
  picture: { width: PICTURE, alignItems: 'center', gap: spacing.xs },
  pressed: { opacity: 0.7 },
  name: { ...typography.caption, color: colors.textSecondary },
  cover: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center', gap: spacing.md },
  waiting: { ...typography.body, color: colors.text },
})
