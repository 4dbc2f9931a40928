import { ApiError } from '@protocol/apiError'
import { type RouteProp, useRoute } from '@react-navigation/native'
import { useQuery } from '@tanstack/react-query'
import { StyleSheet } from 'react-native'
import type { RouteParams } from '@/core/pages/routes'
import { readUser } from '@/core/refreshUser'
import { useSessionUser } from '@/core/session'
import { useText } from '@/i18n/useText'
import { KeyboardScroll } from '@/platform/screen/KeyboardScroll'
import { Screen } from '@/ui/Screen'
import { StateView } from '@/ui/StateView'
import { spacing } from '@/ui/theme'
import { AlbumEditor } from './AlbumEditor'
import { EditAvatar } from './EditAvatar'
import { EditForm } from './EditForm'

/** How others see the signed-in person: picture, album, name and a few words. */
export function EditProfileScreen() {
  const t = useText('screens')
  const { params } = useRoute<RouteProp<RouteParams, 'EditProfile'>>()
  const user = useSessionUser((own) => own)
  // All of it is sent back with every change. What was stored long ago would undo what another device has saved.
  const query = useQuery({ queryKey: ['editProfile', params?.userId ?? ''], queryFn: loadOwnUser })

  return (
    <Screen title={t('editProfile.title')}>
      {query.data && user ? (
        <KeyboardScroll contentContainerStyle={styles.content}>
          <EditAvatar user={user} />
          <AlbumEditor userId={user._id} />
          <EditForm user={user} />
        </KeyboardScroll>
      ) : (
        <StateView query={query} loading={t('editProfile.loading')} failed={t('editProfile.noUserData')} />
      )}
    </Screen>
  )
}

async function loadOwnUser(): Promise<true> {
  if (!(await readUser())) throw new ApiError('refused', '')
  return true
}

const styles = StyleSheet.create({
  content: { gap: spacing.xxl, padding: spacing.lg, paddingBottom: spacing.xxxl },
})
