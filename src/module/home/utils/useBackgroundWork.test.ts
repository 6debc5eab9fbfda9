/*
 * Checks when a module's background work starts and stops, with an effect scope in place of the
 * component and fake timers in place of the ten-second wait.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { effectScope } from 'vue'
import { useBackgroundWork } from './useBackgroundWork'

/**
 * Starts minus stops: 1 while the work runs, 0 before and after.
 */
let running: number
const door = {
  startWithShell() {
    running++
    return () => running--
  },
}

function openShell(fetchDoor: Parameters<typeof useBackgroundWork>[0]) {
  const shell = effectScope()
  shell.run(() => useBackgroundWork(fetchDoor))
  return shell
}

beforeEach(() => {
  running = 0
  vi.useFakeTimers()
})
afterEach(() => vi.useRealTimers())

test('a door that arrives after the shell has closed starts nothing', async () => {
  // Stopped before the promise of the door can settle.
  openShell(async () => door).stop()
  await vi.runAllTimersAsync()
  expect(running).toBe(0)
})

test('a door that could not be fetched is asked for again, and its work ends with the shell', async () => {
  const shell = openShell(vi.fn().mockRejectedValueOnce(new Error('offline')).mockResolvedValue(door))
  await vi.runAllTimersAsync()
  expect(running).toBe(1)
  shell.stop()
  expect(running).toBe(0)
})
