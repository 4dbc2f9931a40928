import type { Area } from '../core/service'
import { samplePeople } from './samplePeople'

export const area: Area = ({ seed }) => {
  seed('people', () => new Map(samplePeople().map((user) => [user._id, user])))
}
