import auth from './auth.json'
import common from './common.json'
import components from './components.json'
import liveRoom from './liveRoom.json'
import screens from './screens.json'

export const texts = { auth, common, components, liveRoom, screens }
