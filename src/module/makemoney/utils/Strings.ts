/** For money and points that may have moved although no reply has come. */
export const CHECK_THE_RECORDS = '请求失败，请核对明细后再试'
