/** Props around a button on which each press counts. */
export const oneKeyPress: object = {}
