import { orNone } from '@/common/http/outcome'
import { hideKeyboard } from '@/common/utils/keyboard'
import { toast } from '@/common/utils/toast'
import { ref, watch, type Ref } from 'vue'
import { ExistsUserName } from './goHttp'

/** Whether the number being typed has a merchant account. Without a reply the last answer stands, but in doubt. */
export function useAccountCheck(phone: Ref<string>) {
  const exists = ref(true)
  let answeredFor: string | undefined

  async function check() {
    const asked = phone.value
    const answer = await orNone(ExistsUserName(asked), 'quietly')
    if (answer === undefined || asked !== phone.value) return
    exists.value = answer
    answeredFor = asked
  }

  watch(phone, async ({ length }) => {
    if (length !== 11) return
    hideKeyboard()
    await check()
  })

  return {
    exists,
    doubt: () => void (answeredFor = undefined),
    /** Clears up a doubt first. Answers whether the form that the user sees is the right one. */
    async isConfirmed() {
      const before = exists.value
      if (answeredFor !== phone.value) await check()
      if (answeredFor === phone.value) return exists.value === before
      toast('请求失败')
      return false
    },
  }
}
