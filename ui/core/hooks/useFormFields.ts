import { useCallback, useState, type ChangeEvent } from 'react';

type Field = HTMLInputElement | HTMLTextAreaElement | HTMLSelectElement;

/** The values of a form whose inputs bear their names; `change` takes the event of any of them. */
export function useFormFields<T extends object>(start: T | (() => T)) {
  const [form, setForm] = useState(start);
  const change = useCallback(({ target }: ChangeEvent<Field>) => {
    const isTick = target instanceof HTMLInputElement && target.type === 'checkbox';
    const value = isTick ? target.checked : target.value;
    setForm((old) => ({ ...old, [target.name]: value }));
  }, []);
  return { form, change };
}
