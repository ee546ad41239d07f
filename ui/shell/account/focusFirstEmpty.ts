/** Where the user has to go on typing; the names, in the order on the screen, are also the fields' ids. */
export function focusFirstEmpty<Form extends object>(form: Form, names: readonly (keyof Form & string)[]) {
  const empty = names.find((name) => !form[name]);
  if (empty) document.getElementById(empty)?.focus();
}
