/*
 * Drives the filter, avatar and status widgets through the rendered page, by label, role and
 * title, and checks what they show and which values they report to their callbacks. Where a widget
 * gets its state from its parent, a small component in the test holds that state. Most steps build
 * on the one before within the same test, so their order matters.
 */
import { useState } from 'react';
import { fireEvent, render, screen } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { expect, it, vi } from 'vitest';
import { FilterCheckList } from './filters/FilterCheckList';
import { FilterPill } from './filters/FilterPill';
import { SheetAvatars } from './cells/SheetAvatars';
import { SheetStatusPill } from './cells/SheetStatusPill';
import { SheetColumnFilter } from './filters/SheetColumnFilter';

const letters = ['A', 'B', 'C'].map((label) => ({ value: label, label }));

/**
 * Holds the chosen values, as the list takes them as a prop: each change is both passed back in
 * and reported to the spy.
 */
function CheckList({ start, onChange }: { start: string[]; onChange: (values: string[]) => void }) {
  const [values, setValues] = useState(start);
  const change = (next: string[]) => {
    setValues(next);
    onChange(next);
  };
  return <FilterCheckList idPrefix="f" options={letters} values={values} onChange={change} />;
}

it('ticks all that are shown, and keeps what the search hides', async () => {
  const onChange = vi.fn();
  // "Z" is no option but is chosen all the same; with "B" ticked and "A" and "C" not, the box for
  // all stands in between.
  render(<CheckList start={['B', 'Z']} onChange={onChange} />);
  const all = screen.getByLabelText<HTMLInputElement>('Select all');
  expect(all.indeterminate).toBe(true);
  await userEvent.click(all);
  // The values already chosen keep their places, "Z" included, and the missing "A" and "C" follow.
  expect(onChange).toHaveBeenLastCalledWith(['B', 'Z', 'A', 'C']);
  // The blanks around the letter don't count, so only "A" is shown. It is ticked, and the box for
  // all now takes away just that one: B, Z, A, C becomes B, Z, C.
  await userEvent.type(screen.getByPlaceholderText('Search…'), ' a ');
  await userEvent.click(screen.getByLabelText('Select all'));
  expect(onChange).toHaveBeenLastCalledWith(['B', 'Z', 'C']);
  await userEvent.type(screen.getByPlaceholderText('Search…'), 'x');
  expect(screen.getByText('No matches')).toBeInTheDocument();
});

it('counts the people it leaves out and names them on the chip', () => {
  const { container } = render(<SheetAvatars names={['Asha Rao', 'Ravi', 'Meera']} showFirstName />);
  expect(screen.getByText('Asha Rao')).toBeInTheDocument();
  expect(container.querySelector('[title]')).toBeNull();
  // The other names are in no title attribute; they appear in a tooltip once the chip has the
  // focus.
  fireEvent.focus(screen.getByText('+2'));
  expect(screen.getByRole('tooltip')).toHaveTextContent('Ravi');
  expect(screen.getByRole('tooltip')).toHaveTextContent('Meera');
});

it('shows a picked status at once, reports it, and keeps it until it gets another key', () => {
  const statuses = [
    { id: 1, name: 'To Do', colorCode: '' },
    { id: 2, name: 'Filed', colorCode: '#008000' },
  ];
  const onStatusChange = vi.fn();
  // The status given is 1 each time; only the key differs, and with another key React mounts the
  // pill anew.
  const pill = (key: number) => (
    <SheetStatusPill key={key} statusId={1} statusOptions={statuses} onStatusChange={onStatusChange} />
  );
  const { rerender } = render(pill(0));
  // Listens on the document itself, to show that pressing the pill doesn't get that far.
  const onDocument = vi.fn();
  document.addEventListener('mousedown', onDocument);
  fireEvent.mouseDown(screen.getByTitle('To Do'));
  expect(onDocument).not.toHaveBeenCalled();
  document.removeEventListener('mousedown', onDocument);
  fireEvent.mouseDown(screen.getByRole('option', { name: 'Filed' }));
  expect(onStatusChange).toHaveBeenCalledExactlyOnceWith(2);
  // Same key and still status 1: the picked "Filed" must outlast being drawn again.
  rerender(pill(0));
  expect(screen.getByTitle('Filed')).toBeInTheDocument();
  rerender(pill(1));
  expect(screen.getByTitle('To Do')).toBeInTheDocument();
});

it.each([
  ['not p', 'Not Picked'],
  ['nn', 'Not Picked'],
  ['not asked', undefined],
  ['', undefined],
])('records with Enter the status that the letters "%s" lead to, if any', async (typed, name) => {
  // The ids are the places in this list, so "Not Picked" is reported as 2 and the current status 0
  // is "Interested".
  const names = ['Interested', 'Not Interested', 'Not Picked'];
  const onStatusChange = vi.fn();
  render(
    <SheetStatusPill
      statusId={0}
      statusOptions={names.map((each, id) => ({ id, name: each, colorCode: '' }))}
      onStatusChange={onStatusChange}
    />,
  );
  await userEvent.tab();
  await userEvent.keyboard(`{Enter}${typed}`);
  // Letters alone must report nothing; only the second Enter may.
  expect(onStatusChange).not.toHaveBeenCalled();
  await userEvent.keyboard('{Enter}');
  expect(onStatusChange.mock.calls).toEqual(name ? [[names.indexOf(name)]] : []);
});

it('closes a column filter with Escape and gives the focus back to its funnel', async () => {
  function Column() {
    const [isOpen, setOpen] = useState(false);
    return (
      <SheetColumnFilter
        label="Title"
        isOpen={isOpen}
        isActive={false}
        onToggle={() => setOpen(!isOpen)}
        onClose={() => setOpen(false)}
        onClear={() => undefined}
      >
        <input autoFocus aria-label="text" />
      </SheetColumnFilter>
    );
  }
  render(<Column />);
  const funnel = screen.getByRole('button', { name: 'Filter by Title' });
  await userEvent.click(funnel);
  await userEvent.click(screen.getByText('Clear'));
  // Clearing the filter must leave its dialog open; Escape is what closes it.
  expect(screen.getByRole('dialog')).toBeInTheDocument();
  await userEvent.type(screen.getByLabelText('text'), 'a{Escape}');
  expect(screen.queryByRole('dialog')).toBeNull();
  expect(funnel).toHaveFocus();
});

it('searches the choices of a filter pill with the blanks as typed', async () => {
  const onSelect = vi.fn();
  const options = ['GST', 'GST Returns'].map((label, value) => ({ value, label }));
  render(
    <FilterPill
      label="Project"
      displayValue="All Projects"
      active={false}
      options={options}
      isOpen
      onToggle={() => undefined}
      onSelect={onSelect}
    />,
  );
  // The blank at the end counts here: "GST" doesn't hold "gst ", while "GST Returns" does.
  await userEvent.type(screen.getByPlaceholderText('Search…'), 'gst ');
  expect(screen.queryByTitle('GST')).toBeNull();
  await userEvent.click(screen.getByTitle('GST Returns'));
  // The whole option is handed over, not just its value 1.
  expect(onSelect).toHaveBeenCalledWith(options[1]);
});
