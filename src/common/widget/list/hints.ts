/** What a form's row says in place of a value, by the state of the load that it takes it from. */
export const HINTS = { loading: '获取数据中...', failed: '请求失败，点击重试', done: undefined }
