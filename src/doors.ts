/**
 * Maps each module's index path to its lazy import, without welcome.
 */
export const doors = import.meta.glob(['./module/*/index.ts', '!./module/welcome/*'])
