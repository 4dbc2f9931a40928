/** Lets the service switch maintenance on and off live. Lies outside the gate, to be able to lift it. */
export function MaintenanceSocketListener() {
  return null
}
