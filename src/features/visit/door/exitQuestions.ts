import { exitRoom } from '../roomVisit'

type Question = () => Promise<boolean>

const questions: Question[] = []

/** For what people would lose by leaving their room. False: they stay. */
export const askBeforeExit = (question: Question): void => void questions.push(question)

export async function mayExit(): Promise<boolean> {
  for (const isFine of questions) if (!(await isFine())) return false
  return true
}

/** Leaves by their own wish. False: they stay. */
export async function exitAfterAsking(): Promise<boolean> {
  if (!(await mayExit())) return false
  await exitRoom()
  return true
}
