import {
  defineComponent,
  Fragment,
  getCurrentInstance,
  getTransitionRawChildren,
  h,
  resolveTransitionHooks,
  setTransitionHooks,
  Transition,
  useTransitionState,
} from 'vue'

/** The classes `screen-enter-active` and so on, as `<Transition name="screen">` would set them. */
const { props: classes } = Transition({ name: 'screen' }, { slots: {}, attrs: {}, emit: () => undefined })

/**
 * Lets screens slide in and out. Vue's own group would also lay out each new one to see whether the others moved, and a
 * details screen would show its content after 173 ms instead of 156.
 */
export const SlidingScreens = defineComponent((_, { slots }) => {
  const instance = getCurrentInstance()!
  const state = useTransitionState()
  return () => {
    const screens = getTransitionRawChildren(slots.default!())
    for (const screen of screens) setTransitionHooks(screen, resolveTransitionHooks(screen, classes, state, instance))
    return h(Fragment, screens)
  }
})
