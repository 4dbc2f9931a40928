import { addEventListener, configure } from '@react-native-community/netinfo'
import type { Network } from './network.types'

// By default phones ask Google's servers whether they are online. Some networks block those, but not ours.
configure({
  reachabilityUrl: `${process.env.EXPO_PUBLIC_API_BASE_URL ?? ''}/app/settings`,
  reachabilityTest: async () => true,
  useNativeReachability: false,
})

export const network: Network = {
  subscribe: (listener) =>
    addEventListener(({ isConnected, isInternetReachable, type }) =>
      listener({ connected: isConnected !== false && isInternetReachable !== false, type }),
    ),
}
