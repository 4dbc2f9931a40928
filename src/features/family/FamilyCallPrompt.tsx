import { useSocketEvents } from '@/core/connection/useSocketEvents'
import { OverlaySheet } from '@/ui/sheets/OverlaySheet'
import { FamilyCallCard } from './FamilyCallCard'
import { hideFamilyCall, showFamilyCall, useFamilyCall } from './familyCall'
import { endMembership } from './membershipEnd'
import { renewMyFamily } from './useMyFamily'

/** "Your family is calling": above every page, with the way into the room. */
export function FamilyCallPrompt({ onGo }: { onGo: (roomId: string, roomName?: string) => void }) {
  const { call, isOpen } = useFamilyCall()
  useSocketEvents({
    'family:call': showFamilyCall,
    'family:membership_ended'({ familyId }) {
      void endMembership(String(familyId))
      void renewMyFamily()
    },
  })

  return (
    <OverlaySheet visible={isOpen} animationType="fade" onRequestClose={hideFamilyCall}>
      {call && (
        <FamilyCallCard
          call={call}
          onStay={hideFamilyCall}
          onGo={() => {
            hideFamilyCall()
            onGo(call.roomId, call.roomName)
          }}
        />
      )}
    </OverlaySheet>
  )
}
