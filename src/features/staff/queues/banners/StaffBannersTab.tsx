import type { StaffBanner } from '@protocol/staffQueues'
import { StyleSheet, Text, View } from 'react-native'
import { isolate } from '@/i18n/isolate'
import { Button } from '@/ui/Button'
import { IconButton } from '@/ui/IconButton'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { askOnSheet } from '@/ui/sheets/askOnSheet'
import { colors, radius, spacing, typography } from '@/ui/theme'
import { type Deed, type Desk, useDecisions } from '../../useDecisions'
import { type Queue, refreshQueues, StaffQueue } from '../StaffQueue'
import { BANNERS, staffDeleteBanner, staffListBanners, staffSetBannerStatus } from './bannersApi'

const isOn = ({ status }: StaffBanner) => status === 'active'

const toggle: Deed<StaffBanner> = {
  // The switch itself tells how it went.
  send: (banner) => staffSetBannerStatus(banner._id, isOn(banner) ? 'inactive' : 'active'),
  done: null,
}

const remove: Deed<StaffBanner> = {
  ask: ({ title }) => ({
    title: 'Banner sil',
    message: `"${isolate(title || 'Banner')}" kalıcı olarak silinecek.`,
    icon: 'trash-outline',
    yes: 'Sil',
    danger: true,
  }),
  send: ({ _id }) => staffDeleteBanner(_id),
  done: 'Banner silindi',
}

/** Pictures that everybody sees on the home page. */
export function StaffBannersTab() {
  const desk = useDecisions(() => refreshQueues(BANNERS))
  const banners: Queue<StaffBanner> = {
    key: BANNERS,
    title: 'Bannerlar',
    icon: 'images-outline',
    empty: 'Banner yok',
    load: staffListBanners,
    card: (banner) => <BannerRow banner={banner} desk={desk} />,
    decisions: [],
  }
  return (
    <StaffQueue
      queue={banners}
      look="list"
      desk={desk}
      header={<Button icon="add" label="Yeni Banner" onPress={() => edit(null)} />}
    />
  )
}

const edit = (banner: StaffBanner | null) =>
  askOnSheet<StaffBanner | null, true>(async () => (await import('./BannerSheet')).BannerSheet, banner)

function BannerRow({ banner, desk }: { banner: StaffBanner; desk: Desk }) {
  const { _id, title, imageUrl, displayLocation } = banner
  const isActive = isOn(banner)
  const isResting = desk.busyId !== null
  return (
    <View style={styles.row}>
      {imageUrl ? <FrescoImage source={imageUrl} resizeMode="cover" style={styles.picture} /> : null}
      <View style={styles.words}>
        <Text numberOfLines={1} style={styles.title}>
          {isolate(title || '—')}
        </Text>
        <Text numberOfLines={1} style={styles.text}>
          {displayLocation || 'home'} · {isActive ? 'AKTİF' : 'pasif'}
        </Text>
      </View>
      <View style={styles.buttons}>
        <IconButton
          isPlain
          icon={isActive ? 'toggle' : 'toggle-outline'}
          color={isActive ? colors.success : colors.textMuted}
          label={isActive ? 'Pasif yap' : 'Aktif yap'}
          busy={desk.busyId === _id}
          disabled={isResting}
          onPress={() => desk.decide(_id, banner, toggle)}
        />
        <IconButton
          isPlain
          icon="pencil-outline"
          label="Düzenle"
          disabled={desk.busyId === _id}
          onPress={() => edit(banner)}
        />
        <IconButton
          isPlain
          icon="trash-outline"
          color={colors.error}
          label="Sil"
          disabled={isResting}
          onPress={() => desk.decide(_id, banner, remove)}
        />
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: spacing.sm },
  picture: { width: 84, height: 46, borderRadius: radius.sm },
  words: { flex: 1, gap: spacing.s2 },
  title: { ...typography.body, fontWeight: typography.weight.semibold, color: colors.text },
  text: { ...typography.sm, color: colors.textSecondary },
  // As wide as a finger needs, but no wider: the name comes first.
  buttons: { flexDirection: 'row', marginRight: -spacing.sm },
})
