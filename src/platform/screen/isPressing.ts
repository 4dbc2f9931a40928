/** Whether a press is under way that something new could take. A phone's touch stays with what it has met. */
export const isPressing = (): boolean => false
