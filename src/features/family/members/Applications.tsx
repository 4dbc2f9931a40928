import type { FamilyApplication } from '@protocol/family'
import { useQuery } from '@tanstack/react-query'
import { FlatList, StyleSheet, View } from 'react-native'
import { queryClient, readAnew } from '@/core/queryClient'
import { AvatarWithFrame } from '@/features/people/AvatarWithFrame'
import { useText } from '@/i18n/useText'
import { RequestRow } from '@/ui/lists/RequestRow'
import { MovingRows, RowPlace } from '@/ui/lists/RowPlace'
import { StateView } from '@/ui/StateView'
import { dialog } from '@/ui/sheets/dialog'
import { useAction } from '@/ui/useAction'
import { getApplications, respondApplication } from '../familyApi'
import { familyPerson } from '../familyPerson'

const applicationsQuery = (familyId: string) => ({
  queryKey: ['familyApplications', familyId],
  queryFn: () => getApplications(familyId),
})

type ApplicationsProps = { familyId: string; onAnswered: () => unknown }

/** Who wants to join the family. */
export function Applications({ familyId, onAnswered }: ApplicationsProps) {
  const t = useText('screens')
  const query = useQuery(applicationsQuery(familyId))
  if (!query.data?.length) {
    return (
      <View style={styles.nobody}>
        {query.data ? (
          <StateView icon="mail-open-outline" title={t('family.profile.noApplications')} />
        ) : (
          <StateView query={query} />
        )}
      </View>
    )
  }

  const { queryKey } = applicationsQuery(familyId)
  const leave = (applicationId: string) =>
    queryClient.setQueryData(queryKey, (open: FamilyApplication[] | undefined) =>
      open?.filter(({ _id }) => _id !== applicationId),
    )
  // Somebody else may have answered it, or the applicant has taken it back.
  function refresh() {
    onAnswered()
    return readAnew([queryKey])
  }

  return (
    <MovingRows count={query.data.length}>
      <FlatList
        data={query.data}
        keyExtractor={({ _id }) => _id}
        renderItem={({ item, index }) => (
          <RowPlace value={index}>
            <ApplicationRow application={item} onAnswered={leave} refresh={refresh} />
          </RowPlace>
        )}
        style={styles.list}
      />
    </MovingRows>
  )
}

type ApplicationRowProps = {
  application: FamilyApplication
  onAnswered: (applicationId: string) => void
  refresh: () => Promise<boolean>
}

function ApplicationRow({ application: { _id, user }, onAnswered, refresh }: ApplicationRowProps) {
  const t = useText('common')
  const { name, avatar, frame } = familyPerson(user)
  const { run, busy } = useAction<boolean>({
    send: (accept) => respondApplication(_id, accept).then(() => onAnswered(_id)),
    refresh,
    failed: (error) => dialog.fail(error, { icon: 'alert-circle-outline' }),
  })
  return (
    <RequestRow
      lead={<AvatarWithFrame profilePicture={avatar} name={name} equippedFrameUrl={frame} size={44} frameOverflow />}
      title={name}
      busy={busy}
      actions={[
        { label: t('buttons.accept'), icon: 'checkmark', tone: 'yes', onPress: () => run(true) },
        { label: t('buttons.decline'), icon: 'close', tone: 'no', onPress: () => run(false) },
      ]}
    />
  )
}

const styles = StyleSheet.create({
  nobody: { height: 340 },
  list: { maxHeight: 360, flexGrow: 0 },
})
