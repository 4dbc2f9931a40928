import { useNavigation, usePreventRemove, useRoute } from '@react-navigation/native'

/**
 * While active, nobody leaves the page unasked: back, and whatever else would take it away, comes to `onTry`, whose
 * `goOn` carries it out. `replacePage` and `resetTo` pass: nobody is held when their session ends.
 */
export function useLeaveGuard(isActive: boolean, onTry: (goOn: () => void) => void): void {
  const navigation = useNavigation()
  const { key } = useRoute()

  usePreventRemove(isActive, ({ data: { action } }) => {
    function goOn() {
      const { key: target, routes } = navigation.getState() ?? { routes: [] }
      // Carried out late, back still means this page, whatever lies above it by then.
      if (routes.some((route) => route.key === key)) navigation.dispatch({ source: key, target, ...action })
    }
    if (passing.includes(action.type)) goOn()
    else onTry(goOn)
  })
}

const passing = ['REPLACE', 'RESET']
