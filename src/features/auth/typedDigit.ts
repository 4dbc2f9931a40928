/**
 * What was typed into a box that held `before`. A fast key comes before the old digit is selected;
 * the new one then stands on either side of it.
 */
export const typedDigit = (text: string, before = ''): string => text.replace(before, '').replace(/\D/g, '').slice(-1)
