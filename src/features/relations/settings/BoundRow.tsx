import { View } from 'react-native'
import { AvatarWithFrame } from '@/features/people/AvatarWithFrame'
import { roomFor } from '@/features/people/UserRow'
import { useText } from '@/i18n/useText'
import { RequestRow } from '@/ui/lists/RequestRow'
import { BindTile } from '../pair/BindTile'
import { type ListedRelation, relationTitle } from '../relationList'

const FACE = 60

type BoundRowProps = {
  /** The couple on the cover. */
  bound: ListedRelation | undefined
  /** There is one of a high enough level. */
  canPick: boolean
  bindLevel: number
  busy: boolean
  onPick: () => void
  onUnbind: (couple: ListedRelation) => void
}

/** With whom the viewer stands on their cover. */
export function BoundRow({ bound, canPick, bindLevel: level, busy, onPick, onUnbind }: BoundRowProps) {
  const t = useText('screens')
  if (bound) {
    const { username: name = '', profilePicture, equippedFrameUrl } = bound.partner
    const replace = t('cpCenter.replace')
    const unbind = t('cpCenter.unbind')
    return (
      <RequestRow
        lead={
          <View style={equippedFrameUrl && roomFor(equippedFrameUrl, FACE)}>
            <AvatarWithFrame
              profilePicture={profilePicture}
              equippedFrameUrl={equippedFrameUrl}
              name={name}
              size={FACE}
              frameOverflow
            />
          </View>
        }
        title={name}
        sub={relationTitle(t, bound)}
        actions={[
          { label: replace, disabled: busy || !canPick, onPress: onPick },
          { label: unbind, tone: 'ghost', disabled: busy, onPress: () => onUnbind(bound) },
        ]}
      />
    )
  }
  return (
    <RequestRow
      isText
      lead={<BindTile isOpen={canPick} />}
      title={canPick ? t('cpSettings.bindHint', { level }) : t('cpCenter.unlockDesc', { level })}
      actions={[{ label: t('cpCenter.bind'), disabled: busy || !canPick, onPress: onPick }]}
    />
  )
}
