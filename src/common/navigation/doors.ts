/** Each module's `index.ts` by its path, loaded on demand. */
export type Doors = () => Promise<Record<string, () => Promise<unknown>>>

let doors: Doors

export function registerDoors(found: Doors) {
  doors = found
}

/** What a module's door offers under a name. */
export async function fromDoor<T>(module: string, name: string): Promise<T> {
  const [, load] = Object.entries(await doors()).find(([path]) => path.endsWith(`/${module}/index.ts`))!
  return ((await load()) as Record<string, T>)[name]!
}

/** A screen that is known only by name. `npm run types` makes sure that its module's door has it. */
export function behindDoor<Props extends object = object, Result = undefined>(module: string, name: string) {
  type Loaded = { default: new () => { $props: Props & { onClose?: (result: Result) => unknown } } }
  return async () => {
    const load = await fromDoor<() => Promise<Loaded>>(module, name)
    return load()
  }
}
