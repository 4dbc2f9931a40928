/*
 * Shows a switch for each kind of game access and sends a change as soon as one is pressed,
 * without a question. The title of a switch is also its id at the desk, so titles must differ: by
 * it the one being sent shows as busy, while all are disabled. The answer is then written into the
 * user data.
 */
import type { StaffUser } from '@protocol/staff'
import { useAppSettings } from '@/core/appSettings'
import { casinoLevel } from '@/features/games/menu/mayPlay'
import { SwitchRow } from '@/ui/forms/SwitchRow'
import { Section } from '@/ui/Section'
import { staffSetFunGamesAccess, staffSetGamblingExempt, staffSetGamesAccess } from '../staffApi'
import type { Deed, Desk } from '../useDecisions'
import { type GameChange, gameSwitches, withGames } from './gameSwitches'
import { changeUser } from './userQueries'

/** Which games somebody may play. A switch moves once the server has said yes. */
export function GameSwitches({ user, desk }: { user: StaffUser; desk: Desk }) {
  const { settings } = useAppSettings()
  const switches = gameSwitches(user, casinoLevel(settings?.features?.gamesUnlockLevel))
  return (
    <Section title="Oyunlar">
      {switches.map(({ title, hint, isOn, change }) => (
        <SwitchRow
          key={title}
          title={title}
          text={hint}
          isOn={isOn}
          busy={desk.busyId === title}
          disabled={desk.busyId !== null}
          onChange={() => desk.decide(title, user, setting(change))}
        />
      ))}
    </Section>
  )
}

/**
 * Without `ask` there is no question, and with `done: null` no notice, as the moved switch says
 * enough. If the request fails, `changeUser` is never reached.
 */
const setting = (change: GameChange): Deed<StaffUser> => ({
  async send({ _id }) {
    const answer = await sendChange(_id, change)
    changeUser(_id, (user) => withGames(user, change, answer))
  },
  done: null,
})

/**
 * Looks for the key and not for its value: `{ gamesEnabled: false }` must reach the first call
 * too.
 */
function sendChange(id: string, change: GameChange) {
  if ('gamesEnabled' in change) return staffSetGamesAccess(id, change.gamesEnabled)
  if ('funGamesEnabled' in change) return staffSetFunGamesAccess(id, change.funGamesEnabled)
  return staffSetGamblingExempt(id, change.gamblingBanExempt)
}
