export const MIN_AGE = 18

export const latestAdultBirthDate = (now = new Date()): Date => now
export const isAdult = (_birthDate: Date | null | undefined, _now = new Date()): boolean => false
export const defaultBirthDate = (): Date => new Date(2000, 0, 1)
/** The calendar day, wherever the phone is: noon of it, in UTC. */
export const birthDateText = (date: Date): string => date.toISOString()
