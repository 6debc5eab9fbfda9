/** Vant draws each wheel as a list of buttons. To a screen reader it is one choice among options. */
export function describeWheels(picker: HTMLElement, title: string) {
  for (const [column, wheel] of picker.querySelectorAll('ul').entries()) {
    wheel.setAttribute('role', 'listbox')
    wheel.setAttribute('aria-label', `${title}，第${column + 1}列`)
    for (const entry of wheel.querySelectorAll('li')) {
      entry.setAttribute('role', 'option')
      entry.setAttribute('aria-selected', String(entry.matches('.van-picker-column__item--selected')))
      entry.removeAttribute('tabindex')
    }
  }
}
