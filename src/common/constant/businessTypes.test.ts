import { expectTypeOf, test } from 'vitest'
import type { Business } from '../model/Business'
import type { BusinessKey, SysType } from './businessTypes'

// It is `npm run types` that fails here.
test('the code of a business never passes for that of a merchant system, nor the other way round', () => {
  expectTypeOf<'4'>().not.toExtend<SysType>()
  expectTypeOf<SysType>().not.toExtend<BusinessKey | Business['index']>()
})
