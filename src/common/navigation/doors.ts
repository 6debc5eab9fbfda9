import { toast } from '../utils/toast'

/** Each module's `index.ts` by its path, loaded on demand. */
export type Doors = Record<string, () => Promise<unknown>>

let doors: Doors = {}

export function registerDoors(found: Doors) {
  doors = found
}

/** What a module's door offers under a name; none while that business is not built. */
export async function fromDoor<T>(module: string, name: string): Promise<T | undefined> {
  const load = Object.entries(doors).find(([path]) => path.endsWith(`/${module}/index.ts`))?.[1]
  return ((await load?.()) as Record<string, T> | undefined)?.[name]
}

export class NotBuilt extends Error {}

export const NOT_BUILT = '该功能即将上线，敬请期待'

export const sayNotBuilt = () => toast(NOT_BUILT)

/** A screen that is known only by name. Opening it says so until its module's door has it, then just works. */
export function behindDoor<Props extends object = object, Result = undefined>(module: string, name: string) {
  type Loaded = { default: new () => { $props: Props & { onClose?: (result: Result) => unknown } } }
  return async () => {
    const load = await fromDoor<() => Promise<Loaded>>(module, name)
    if (!load) throw new NotBuilt(name)
    return load()
  }
}
