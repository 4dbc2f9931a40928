/** Whether a button is on, or the chosen one. Phones know selected buttons, browsers pressed ones. */
export const pressedState = (isOn: boolean | undefined): object => ({ 'aria-selected': isOn })
