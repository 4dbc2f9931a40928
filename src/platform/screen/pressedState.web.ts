export const pressedState = (isOn: boolean | undefined): object => ({ 'aria-pressed': isOn })
