import { sampleAccounts } from '../auth/sampleAccounts'
import type { Area } from '../core/service'
import { samplePeople } from './samplePeople'

export const area: Area = ({ clock, seed }) => {
  seed('people', () => new Map([...samplePeople(), ...sampleAccounts(clock.now())].map((user) => [user._id, user])))
}
