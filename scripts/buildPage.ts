import { buildWeb } from './buildWeb'

buildWeb()
