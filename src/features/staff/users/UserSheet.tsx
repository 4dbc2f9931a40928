import type { StaffUser } from '@protocol/staff'
import { useQuery } from '@tanstack/react-query'
import { useState } from 'react'
import { IconButton } from '@/ui/IconButton'
import { Sheet } from '@/ui/sheets/Sheet'
import { nameOf } from '../staffText'
import type { Desk } from '../useDecisions'
import { FormScroll } from './FormScroll'
import { LevelForm } from './LevelForm'
import { RewardForm } from './RewardForm'
import { SpecialIdForm } from './SpecialIdForm'
import { type GrantForm, UserDetails } from './UserDetails'
import { calledOf } from './userFacts'
import { userQuery } from './userQueries'

type UserSheetProps = {
  /** As the list knows them. */
  row: StaffUser
  areas: readonly string[]
  desk: Desk
  visible: boolean
  onClose: () => void
  onClosed: () => void
}

/** One person: how their account stands, and what the staff can do for or against them. */
export function UserSheet({ row, areas, desk, visible, onClose, onClosed }: UserSheetProps) {
  const query = useQuery(userQuery(row._id))
  const [form, setForm] = useState<GrantForm | null>(null)
  const user = query.data ?? row
  const isBusy = desk.busyId !== null
  const back = () => setForm(null)

  return (
    <Sheet
      visible={visible}
      kind="bottom"
      height="90%"
      scrolls={false}
      title={nameOf(user, '')}
      left={form && <IconButton isPlain icon="arrow-back" label="Geri" disabled={isBusy} onPress={back} />}
      // What has been filled in isn't lost by a touch beside it, nor while it is being sent.
      backdropCloses={form === null}
      busy={isBusy && form !== null}
      onClose={onClose}
      onClosed={onClosed}
    >
      {/* Each form begins at its top. */}
      <FormScroll key={form}>
        {form === null && <UserDetails {...{ user, query, areas, desk }} onForm={setForm} />}
        {form === 'reward' && <RewardForm userIds={[user._id]} receiver={calledOf(user)} desk={desk} onDone={back} />}
        {form === 'level' && <LevelForm user={user} desk={desk} onDone={back} />}
        {form === 'specialId' && <SpecialIdForm user={user} desk={desk} onDone={back} />}
      </FormScroll>
    </Sheet>
  )
}
