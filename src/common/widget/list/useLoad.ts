import { onScopeDispose, shallowReactive, watch, type WatchSource } from 'vue'
import { onChange, type Kept } from '../../http/changes'
import { reportUncaught } from '../../http/failure'
import { NoReply } from '../../http/NoReply'
import { orNone } from '../../http/outcome'
import { actFor, currentOwner, FlowEnded, unasked, whileOpen } from '../../navigation/flow'
import { withLoading } from '../../navigation/loading'
import { onReturn } from '../../phone/app'
import { today } from '../../utils/dates'
import { encodeJson } from '../../utils/json'

export interface Load<T> {
  /** What came last; it stays when a reload fails. */
  value: T | undefined
  state: 'loading' | 'done' | 'failed'
  reload(): Promise<void>
}

/** After so long, a user who comes back no longer sees what is true now. */
const FRESH_FOR = 60_000

/**
 * Runs loads for the calling component so that only the newest one counts. A failure arrives as none. `renew` is called,
 * and goes unseen, when the user comes back and the newest is old or has failed, and when a new day begins. What is not
 * `shown` waits until it is.
 */
export function useNewest(renew?: false | (() => unknown), shown = () => true) {
  const owner = currentOwner()
  let newest = 0
  let freshUntil = 0
  let freshOn = today()
  /** The user waits for the newest, also when one that nobody asked for takes its place. */
  let isAwaited = false
  onScopeDispose(() => newest++)
  if (renew) {
    const isDue = () => shown() && (Date.now() > freshUntil || today() > freshOn)
    const renewOld = () => isDue() && actFor(unasked(owner), renew)
    onScopeDispose(onReturn(renewOld))
    watch(today, renewOld)
    watch(shown, () => isDue() && renew())
  }

  async function run<T>(load: () => Promise<T | undefined>, apply: (value: T | undefined, isRefused: boolean) => void) {
    const turn = ++newest
    freshUntil = Date.now() + FRESH_FOR
    freshOn = today()
    isAwaited ||= !currentOwner().isUnasked
    let value: T | undefined
    let isRefused = false
    try {
      value = await actFor(isAwaited ? owner : unasked(owner), load)
      isRefused = value === undefined
    } catch (error) {
      // The screen itself shows that the load failed.
      if (!(error instanceof NoReply || error instanceof FlowEnded)) reportUncaught(error)
    }
    if (turn !== newest) return
    isAwaited = false
    if (value === undefined) freshUntil = 0
    apply(value, isRefused)
  }

  // The load is the component's; who waits for it goes on for their own page, or ends with it.
  const runForCaller: typeof run = (load, apply) => whileOpen(run(load, apply))
  return runForCaller
}

/** When what stands is loaded anew. It stays until the reply. */
export interface Renewal {
  /** For what others change, such as prices, free places or an order's state: once old. */
  perishable?: boolean
  /** For what the user changes on other screens: as soon as it is seen again. */
  follows?: Kept | Kept[]
}

interface Options<T> extends Renewal {
  /**
   * What a refusal stands for, mostly that there are none. Only while nothing else is known: a service that refuses for
   * a moment takes nothing away.
   */
  refused?: T
  /** Whenever it changes, the thing is loaded anew. */
  query?: WatchSource
  /** A reload without a reply is toasted too, where what came before would hide it. */
  tells?: 'reloads'
}

export interface Loaded<T> extends Load<T> {
  /**
   * For a tap that needs it: waits for what is on its way, and asks again for what has failed or is an empty list, which
   * may have been refused for a moment only.
   */
  latest(): Promise<T | undefined>
}

/** Loads one thing when the screen opens. `LoadState` shows how that goes. */
export function useLoad<T>(load: () => Promise<T | undefined>, options: Options<NoInfer<T>> = {}): Loaded<T> {
  const { query, tells, perishable, follows, refused } = options
  const run = useNewest(perishable && reload)
  const it = shallowReactive<Loaded<T>>({ value: undefined, state: 'loading', reload, latest })
  let answer: Promise<T | undefined>
  let isUnasked: boolean | undefined

  function reload(): Promise<void> {
    it.state = 'loading'
    const ask = tells && it.value !== undefined ? () => orNone(load()) : load
    function begin() {
      ;({ isUnasked } = currentOwner())
      return (answer = ask())
    }
    return run(begin, (answer, isRefused) => {
      const isKnown = () => it.value !== undefined && encodeJson(it.value) !== encodeJson(refused)
      const value = isRefused && !isKnown() ? refused : answer
      Object.assign(it, value === undefined ? { state: 'failed' } : { value, state: 'done' })
    })
  }

  async function latest() {
    const isEmpty = Array.isArray(it.value) && !it.value.length
    if (it.state === 'done' && !isEmpty) return it.value
    // One that nobody has asked for would renew no login, and not say why it was refused.
    if (it.state !== 'loading' || isUnasked) void reload()
    return withLoading('', () => whileOpen(answer))
  }

  void reload()
  if (follows) onChange(follows, reload)
  if (query)
    watch(query, () => {
      it.value = undefined
      void reload()
    })
  return it
}
