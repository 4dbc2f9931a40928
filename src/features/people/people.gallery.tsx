import { useQuery } from '@tanstack/react-query'
import { useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { BASE_URL } from '@/core/config'
import { Button } from '@/ui/Button'
import { Example } from '@/ui/Example'
import { PagedList } from '@/ui/lists/PagedList'
import { usePagedList } from '@/ui/lists/usePagedList'
import { StateView } from '@/ui/StateView'
import { Sheet } from '@/ui/sheets/Sheet'
import { colors, spacing, typography } from '@/ui/theme'
import { Avatar } from './Avatar'
import { AvatarWithFrame } from './AvatarWithFrame'
import { ColoredUsername } from './ColoredUsername'
import { IdPill } from './IdPill'
import { PersonBadges } from './PersonBadges'
import { type Person, toPerson } from './toPerson'
import { UserRow } from './UserRow'

/** The development server's sample people: each shows something that the others don't. */
async function loadPeople(): Promise<Person[]> {
  const answer = await fetch(`${BASE_URL}/operator/people`)
  const records: unknown[] = await answer.json()
  return records.map((record) => toPerson(record))
}

export function Gallery() {
  const people = useQuery({ queryKey: ['gallery', 'people'], queryFn: loadPeople })
  if (!people.data) return <StateView query={people} />

  return (
    <>
      <Example name="In a list">
        <View style={styles.list}>
          {people.data.map((person) => (
            <UserRow key={person.id} person={person} onPress={() => {}} />
          ))}
        </View>
        <MovingList people={people.data} />
      </Example>
      <Example name="The ID takes on the colour of the level">
        {(['capsule', 'plain'] as const).map((look) => (
          <View key={look} style={styles.line}>
            {[0, 1, 2, 3, 4, 5, 6, 12].map((level) => (
              <IdPill key={level} user={{ _id: 'a', playerId: 1_000_000 + level }} level={level} look={look} />
            ))}
            <IdPill user={{ _id: '64fd01c2ab38' }} level={0} look={look} />
          </View>
        ))}
      </Example>
      {people.data.map((person) => (
        <OnePerson key={person.id} person={person} />
      ))}
      <Example name="Without a picture: logo, glyph, initial" row>
        <Avatar uri={null} size={44} />
        <Avatar uri={null} size={44} fallback="glyph" />
        <Avatar uri={null} size={44} name="işıl" />
      </Example>
    </>
  )
}

function OnePerson({ person }: { person: Person }) {
  const picture = { profilePicture: person.avatar, equippedFrameUrl: person.frame }
  const name = { username: person.name, vipLevel: person.vip, nickEffect: person.nameEffect }
  return (
    <Example name={person.name}>
      <View style={styles.line}>
        {[22, 30, 44, 60, 96].map((size) => (
          <AvatarWithFrame key={size} {...picture} size={size} />
        ))}
      </View>
      <View style={styles.line}>
        <AvatarWithFrame {...picture} isOnline />
        <AvatarWithFrame {...picture} isOnline showBorder borderColor={colors.primary} animated={false} />
      </View>
      <ColoredUsername {...name} style={styles.name} />
      <ColoredUsername {...name} style={styles.smallName} animated={false} />
      {(['md', 'sm', 'xs'] as const).map((size) => (
        <PersonBadges hasRoles key={size} person={person} size={size} />
      ))}
    </Example>
  )
}

const plain = { vip: 0, wealth: 0, charm: 0, age: null, gender: null, roles: [] }

/** The dearest sight there is: 20 frames and 20 names that move, all in view at once. */
function MovingList({ people }: { people: Person[] }) {
  const [isOpen, setOpen] = useState(false)
  const star = people.find((person) => person.nameEffect)
  return (
    <>
      <Button kind="quiet" label="20 moving frames and names" onPress={() => setOpen(true)} />
      <Sheet kind="full" scrolls={false} title="All moving" visible={isOpen} onClose={() => setOpen(false)}>
        {star && <MovingRows star={star} />}
      </Sheet>
    </>
  )
}

function MovingRows({ star }: { star: Person }) {
  const list = usePagedList<Person, never>({
    key: ['gallery', 'moving'],
    load: async () => ({
      rows: Array.from({ length: 20 }, (_, i) => ({ ...star, ...plain, id: `${i}`, name: `${star.name} ${i + 1}` })),
    }),
  })
  return (
    <PagedList
      list={list}
      columns={2}
      empty={<Text>Nobody</Text>}
      renderItem={(person) => <UserRow person={person} size={36} />}
    />
  )
}

const styles = StyleSheet.create({
  // Rows bring their own margins.
  list: { marginHorizontal: -spacing.lg },
  line: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: spacing.sm },
  name: { ...typography.h2, color: colors.text },
  smallName: { ...typography.body, color: colors.text },
})
