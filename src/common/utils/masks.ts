// For lists that others may see over the user's shoulder. Fewer than eight characters stay as they are.

export const maskPhone = (phone = '') => phone.replace(/^(.{3}).+(.{4})$/, '$1***$2')

export const maskCertNo = (number = '') =>
  number.length < 8 ? number : number.slice(0, 4) + '*'.repeat(number.length - 7) + number.slice(-3)
