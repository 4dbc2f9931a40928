import { useQuery } from '@tanstack/react-query'
import { StyleSheet, Text, View } from 'react-native'
import { keptAWhile } from '@/core/queryClient'
import { formatRoomData } from '@/features/visit/roomSummary'
import { getRoomDetails } from '@/features/visit/roomsApi'
import { enterRoom } from '@/features/visit/roomVisit'
import { useText } from '@/i18n/useText'
import { Button } from '@/ui/Button'
import { Icon } from '@/ui/Icon'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { colors, radius, spacing, typography } from '@/ui/theme'
import type { ContentProps } from './MessageContents'
import type { RoomShare } from './roomShare'

type RoomShareCardProps = Omit<RoomShare, 'preview'> & Pick<ContentProps, 'said'>

/** A room that somebody invites to. */
export function RoomShareCard({ roomId, roomName, said }: RoomShareCardProps) {
  const t = useText('components')
  const { data: room } = useQuery({ queryKey: ['sharedRoom', roomId], queryFn: () => loadRoom(roomId), ...kept })
  const name = room?.name || roomName || t('roomShare.untitledRoom')
  const cover = room?.image
  return (
    <View style={styles.card}>
      <View style={styles.cover}>
        <Icon name="radio-outline" size={36} color={colors.white} />
        {cover && <FrescoImage source={cover} style={StyleSheet.absoluteFill} />}
      </View>
      <View style={styles.foot}>
        <Text aria-label={said(name)} numberOfLines={1} style={styles.name}>
          {name}
        </Text>
        <Button icon="enter-outline" label={t('roomShare.join')} onPress={() => void enterRoom(roomId, name, cover)} />
      </View>
    </View>
  )
}

const loadRoom = async (roomId: string) => formatRoomData((await getRoomDetails(roomId)).room)

/** A long conversation draws its cards again and again. */
const kept = { ...keptAWhile, staleTime: keptAWhile.gcTime }

const styles = StyleSheet.create({
  card: {
    width: 220,
    borderWidth: 1,
    borderColor: colors.primaryBorder,
    borderRadius: radius.lg,
    backgroundColor: colors.surface,
    overflow: 'hidden',
  },
  cover: { height: 110, alignItems: 'center', justifyContent: 'center', backgroundColor: colors.surfaceHigh },
  foot: { gap: spacing.sm, padding: spacing.s10 },
  name: { ...typography.h3, color: colors.text },
})
