/*
 * Checks that the splash and the home share one request for the city's config, whichever of them
 * comes first.
 */
import { beforeEach, expect, test, vi } from 'vitest'

const request = vi.hoisted(() => vi.fn())
vi.mock('@/common/http/request', () => ({ request }))
// What was already asked for lives in module variables, so each case imports fresh modules.
beforeEach(() => void vi.resetModules())

// Both wait for the same script.
test.each(['splash', 'home'])('the city’s home is asked for once when the %s goes on first', async (first) => {
  request.mockReset().mockResolvedValue({})
  const { servedHome } = await import('@/common/http/AreaCofig')
  const { cityConfig, prepareHome } = await import('./prepareHome')
  void servedHome.begin()
  // This login never settles, so the members' request cannot add to the count.
  const steps = [() => prepareHome(new Promise(() => {})), cityConfig.ask]
  if (first === 'home') steps.reverse()
  await Promise.all(steps.map((step) => step()))

  expect(request).toHaveBeenCalledOnce()
})
