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

/** Two `Props<…>` would be compared by their arguments, which lets a missing property through. */
type Spelt<T> = { [Key in keyof T]: T[Key] }

type Broken<Promised extends ScreenClass, Real extends ScreenClass> =
  | (Spelt<Props<Promised>> extends Props<Real> ? never : { needsProperties: Props<Real> })
  | {
      [Name in keyof Props<Promised>]-?: Name extends keyof Props<Real> ? never : { lacksProperty: Name }
    }[keyof Props<Promised>]
  | (Result<Promised> extends undefined
      ? never
      : [Result<Real>] extends [Result<Promised> | undefined]
        ? never
        : { answers: Result<Real> })

/** Compiles only when the real screen takes the promised properties, needs no others, and answers what is promised. */
export type Keeps = <Promised extends ScreenClass, Real extends ScreenClass>(
  promised: Screen<Promised>,
  real: (() => Promise<{ default: Real }>) &
    ([Broken<Promised, Real>] extends [never] ? unknown : Broken<Promised, Real>),
) => void
