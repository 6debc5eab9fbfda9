import { record, texts, type RecordOf } from '@/common/model/record'

/** A car that the user has bound at a car park. `Id` is the binding's, `CardNo` the plate. */
export const BindingCarInfo = record(texts('Id', 'UserId', 'CarId', 'CardNo', 'OpenPay', 'CreateTime'))
export type BindingCarInfo = RecordOf<typeof BindingCarInfo>
