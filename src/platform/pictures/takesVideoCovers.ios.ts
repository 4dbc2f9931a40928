export const takesVideoCovers: boolean = true
