/** A family's grade from 1 to 5, whatever the server says of it. */
export const gradeOf = (level: unknown): number => Math.min(5, Math.max(1, Math.trunc(Number(level)) || 1))

export const TOP_GRADE = 5
