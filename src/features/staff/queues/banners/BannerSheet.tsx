import type { StaffBanner } from '@protocol/staffQueues'
import { useState } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { pickMedia } from '@/platform/pictures/pickMedia'
import type { PickedFile } from '@/platform/pictures/pickMedia.types'
import { ownFiles } from '@/platform/storage/ownFiles'
import { Button } from '@/ui/Button'
import { FormField } from '@/ui/forms/FormField'
import { Icon } from '@/ui/Icon'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import type { QuestionSheetProps } from '@/ui/sheets/questionStore'
import { Sheet } from '@/ui/sheets/Sheet'
import { colors, radius, spacing, typography } from '@/ui/theme'
import { useAction } from '@/ui/useAction'
import { staffDone, staffFailed } from '../../staffNotices'
import { refreshQueues } from '../StaffQueue'
import { BANNERS, staffCreateBanner, staffUpdateBanner } from './bannersApi'

/** A new banner, or another title or picture for one. */
export function BannerSheet({
  question: banner,
  answer,
  ...sheet
}: { question: StaffBanner | null } & QuestionSheetProps<true>) {
  const [title, setTitle] = useState(banner?.title ?? '')
  const [picture, setPicture] = useState<PickedFile>()
  const pick = useAction({
    send: () => pickMedia({ kinds: ['image'], maxSide: 2048 }),
    done: ([file]) => {
      if (!file) return
      if (picture) ownFiles.release(picture.uri)
      setPicture(file)
    },
    failed: (error) => staffFailed(error),
  })
  const save = useAction({
    send: async () => {
      if (banner) return staffUpdateBanner(banner._id, title.trim(), picture)
      return picture && staffCreateBanner(title.trim(), picture)
    },
    refresh: () => refreshQueues(BANNERS),
    done: () => {
      answer(true)
      staffDone(banner ? 'Banner güncellendi' : 'Banner eklendi (aktif)')
    },
    failed: (error) => staffFailed(error),
  })
  const shown = picture?.uri ?? banner?.imageUrl

  return (
    <Sheet
      {...sheet}
      kind="bottom"
      title={banner ? 'Banner Düzenle' : 'Yeni Banner'}
      busy={save.busy}
      backdropCloses={false}
      onClose={() => answer(null)}
    >
      <View style={styles.form}>
        <FormField placeholder="Başlık" value={title} onChange={setTitle} />
        <Pressable
          role="button"
          aria-label="Görsel seç"
          disabled={pick.busy || save.busy}
          onPress={() => void pick.run()}
          style={({ pressed }) => [styles.picture, pressed && styles.pressed]}
        >
          {shown ? (
            <FrescoImage source={shown} resizeMode="cover" style={StyleSheet.absoluteFill} />
          ) : (
            <>
              <Icon name="image-outline" size={32} color={colors.textMuted} />
              <Text style={styles.hint}>Görsel seç</Text>
            </>
          )}
        </Pressable>
        <Button
          label={banner ? 'Kaydet' : 'Kaydet ve Yayınla'}
          busy={save.busy}
          disabled={!title.trim() || !(banner || picture) || pick.busy}
          onPress={save.run}
        />
      </View>
    </Sheet>
  )
}

const styles = StyleSheet.create({
  form: { gap: spacing.md },
  picture: {
    // As on the home page, so that nothing is cut off there.
    height: 160,
    alignItems: 'center',
    justifyContent: 'center',
    gap: spacing.xs,
    borderWidth: 1,
    borderStyle: 'dashed',
    borderColor: colors.border,
    borderRadius: radius.md,
    overflow: 'hidden',
  },
  pressed: { opacity: 0.7 },
  hint: { ...typography.body, color: colors.textSecondary },
})
