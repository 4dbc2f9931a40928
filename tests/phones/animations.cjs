/**
 * Under Jest, Reanimated leaves out what phones do with animated styles before they move anything, and they refuse some
 * that browsers take. Here it is done, up to where the library's native part begins.
 */
const { ReanimatedModule } = require('react-native-reanimated/lib/module/ReanimatedModule')
const { default: AnimatedComponent } = require('react-native-reanimated/lib/module/css/component/AnimatedComponent')
const { CSSManager } = require('react-native-reanimated/lib/module/css/native')

const animations = ['registerCSSKeyframes', 'unregisterCSSKeyframes', 'applyCSSAnimations', 'unregisterCSSAnimations']
for (const name of ['setViewStyle', ...animations, 'runCSSTransition', 'unregisterCSSTransition'])
  ReanimatedModule[name] = () => {}

let views = 0
const { componentDidMount } = AnimatedComponent.prototype
AnimatedComponent.prototype.componentDidMount = function () {
  componentDidMount.call(this)
  // From now on the component itself tells it of changes.
  this._CSSManager = new CSSManager({ viewTag: ++views, shadowNodeWrapper: {} }, this.ChildComponent.displayName)
  this._CSSManager.update(this._cssStyle)
}

jest.mock('react-native-reanimated/lib/module/ReanimatedModule/js-reanimated', () => {
  const own = jest.requireActual('react-native-reanimated/lib/module/ReanimatedModule/js-reanimated')
  const { stylePropsBuilder } = require('react-native-reanimated/lib/module/common')
  const _updatePropsJS = (updates, view, isProps) => {
    if (!isProps) stylePropsBuilder.build(updates)
    own._updatePropsJS(updates, view, isProps)
  }
  return { ...own, _updatePropsJS }
})
