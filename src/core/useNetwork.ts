import { createContext, useContext } from 'react'

export const NetworkContext = createContext({ isConnected: true })

/** Whether the device is online. Counts as online until somebody knows better. */
export const useNetwork = () => useContext(NetworkContext)
