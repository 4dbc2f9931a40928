import { useFocusEffect, useNavigation } from '@react-navigation/native'
import { useResync } from '@/core/useResync'
import { relationsChanged } from './relationsChanged'

const reload = () => void relationsChanged()

/** For pages of relations: whatever happened while nobody looked shows on the return, such as gifts or an answer. */
export function useRelationNews(): void {
  const navigation = useNavigation()
  useFocusEffect(reload)
  useResync((reason) => reason !== 'start' && navigation.isFocused() && relationsChanged())
}
