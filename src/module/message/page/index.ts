/**
 * Loads each page by dynamic import, so that its code can come on demand.
 */
export const MessageChatPage = () => import('./MessageChatPage.vue')
export const BookListPage = () => import('./BookListPage.vue')
export const BookTelPage = () => import('./BookTelPage.vue')
export const AddBookUserPage = () => import('./AddBookUserPage.vue')
