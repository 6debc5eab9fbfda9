import type { AllowedComponentProps, VNodeProps } from 'vue'

/** A component seen from outside. It hands its result back with `emit('close', result)`. */
export type ScreenClass = new (...args: never[]) => { $props: object }

/** A screen, or what loads it when it is first opened: `() => import('./CityPage.vue')`. */
export type Screen<C extends ScreenClass> = C | (() => Promise<{ default: C }>)

type AllProps<C extends ScreenClass> = InstanceType<C>['$props']
type Props<C extends ScreenClass> = Omit<AllProps<C>, keyof VNodeProps | keyof AllowedComponentProps | 'onClose'>

export type PropsArgument<C extends ScreenClass> = object extends Props<C> ? [props?: Props<C>] : [props: Props<C>]

export type Result<C extends ScreenClass> = 'onClose' extends keyof AllProps<C>
  ? AllProps<C> extends { onClose?: (result: infer R) => unknown }
    ? R
    : undefined
  : undefined

/** The result to come (none when the user just leaves), and the opener's way to close this very screen. */
export type Opened<R> = Promise<R | undefined> & { close(result?: R): void }
