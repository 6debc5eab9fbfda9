import { actFor, unasked } from '../../navigation/flow'
import { useLoad } from './useLoad'

/** A list as it stood when the form that adds to it was opened, for `lookForNew`. Nobody asked for it: it fails silently. */
export const useListedBefore = <T>(read: () => Promise<T[] | undefined>) => actFor(unasked(), () => useLoad(read))
