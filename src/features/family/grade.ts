export const TOP_GRADE = 5

/** A family's grade from 1 on, whatever the server says of it. */
export const gradeOf = (level: unknown): number => Math.min(TOP_GRADE, Math.max(1, Math.trunc(Number(level)) || 1))
