/*
 * Drives the selects as a user would, by mouse and keyboard, and checks what they report and what
 * they list. Most tests pass a mock as the change handler and fixed props, so a reported change
 * does not come back as the new value; the AutoCompleteV2 form keeps its selection in state
 * instead. The cases cover keys that must not leak to the surroundings, text typed before the
 * options arrive, and focus after a removal.
 */
import { render, screen } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { useState } from 'react';
import { describe, expect, it, vi } from 'vitest';
import type { OptionItem } from '@/core/types/optionItem';
import { AutoComplete } from './AutoComplete';
import { AutoCompleteV2 } from './AutoCompleteV2';
import { SheetMultiSelect } from './SheetMultiSelect';
import { SheetSelect } from './SheetSelect';

/**
 * Values run from 1 to 4 in the order of the names, so Chitra is 3.
 */
const people = ['Anita', 'Babu', 'Chitra', 'Divya'].map((label, i) => ({ value: i + 1, label }));
/**
 * The query gives an empty array when nothing is found, so a closed list reads as [].
 */
const listed = () => screen.queryAllByRole('option').map((option) => option.textContent);

describe('SheetSelect', () => {
  function setUp(value?: number) {
    const onChange = vi.fn();
    const onSubmit = vi.fn();
    // The div plays the row around a select: it counts an Enter that reaches it and was not marked
    // as handled.
    render(
      <div onKeyDown={(event) => event.key === 'Enter' && !event.defaultPrevented && onSubmit()}>
        <SheetSelect options={people} value={value} onChange={onChange} placeholder="Select client" />
        <button type="button">Next</button>
      </div>,
    );
    return { onChange, onSubmit, user: userEvent.setup() };
  }

  it('takes the best match on Enter without the row around it seeing the key', async () => {
    const { onChange, onSubmit, user } = setUp(1);
    await user.click(screen.getByRole('combobox'));
    // Both Anita and Chitra contain "it"; the first in the list wins, whatever the case of the
    // letters.
    await user.keyboard('IT{Enter}');
    expect(onChange.mock.calls).toEqual([[1]]);
    await user.keyboard('chi{Enter}');
    expect(onChange).toHaveBeenLastCalledWith(3);
    // Without a match nothing is chosen, yet Enter is still used up while the list is open.
    await user.keyboard('nobody{Enter}');
    expect(onChange).toHaveBeenCalledTimes(2);
    expect(onSubmit).not.toHaveBeenCalled();
    // Once Escape has closed the list, Enter belongs to the row again.
    await user.keyboard('{Escape}{Enter}');
    expect(onSubmit).toHaveBeenCalledOnce();
  });

  it('changes nothing when it is only opened and left', async () => {
    const { onChange, user } = setUp();
    await user.tab();
    // The arrows open the list and move the highlight, but Tab takes an option only when something
    // was typed.
    await user.keyboard('{ArrowDown}{ArrowDown}');
    await user.tab();
    expect(listed()).toEqual([]);
    expect(onChange).not.toHaveBeenCalled();
  });

  it('stays open after a double click, and closes by the next press', async () => {
    const { user } = setUp();
    await user.dblClick(screen.getByRole('combobox'));
    expect(listed()).toHaveLength(4);
    // Long enough for the next click to count as a new press and not as a third click of the same
    // series.
    await new Promise((pause) => setTimeout(pause, 600));
    await user.click(screen.getByRole('combobox'));
    expect(listed()).toEqual([]);
  });

  it('reports a cleared choice as absent', async () => {
    const { onChange, user } = setUp(2);
    await user.click(screen.getByRole('button', { name: 'Clear' }));
    // One call with an explicit undefined, not null.
    expect(onChange.mock.calls).toEqual([[undefined]]);
  });

  it('draws a few of thousands of options and still reaches the last', async () => {
    const many = Array.from({ length: 5000 }, (_, i) => ({ value: i, label: `Client ${i}` }));
    const onChange = vi.fn();
    const user = userEvent.setup();
    render(<SheetSelect options={many} onChange={onChange} />);
    await user.click(screen.getByRole('combobox'));
    expect(listed().length).toBeLessThan(40);
    // End jumps to place 4999. With rows of 32 and a height of 320, SelectMenu scrolls to 5000 *
    // 32 - 320 = 159680, which brings the last row into the drawn part.
    await user.keyboard('{End}{Enter}');
    expect(onChange).toHaveBeenCalledWith(4999);
  });
});

it('keeps a chosen value that is no longer offered', async () => {
  const onChange = vi.fn();
  const user = userEvent.setup();
  // 99 has no option and is kept as a pill labelled with its own value; 1 is Anita, who therefore
  // leaves the list.
  render(<SheetMultiSelect options={people} values={[99, 1]} onChange={onChange} />);
  await user.click(screen.getByRole('combobox'));
  expect(listed()).toEqual(['Babu', 'Chitra', 'Divya']);
  await user.click(screen.getByText('Chitra'));
  expect(onChange).toHaveBeenCalledWith([99, 1, 3]);
  await user.click(screen.getByRole('button', { name: 'Remove Anita' }));
  // Chitra is missing here because the values are still [99, 1]: the mock never fed the addition
  // back.
  expect(onChange).toHaveBeenLastCalledWith([99]);
});

it('takes what is typed after a cross was pressed, whichever field was used before', async () => {
  const user = userEvent.setup();
  render(
    <>
      <SheetSelect options={people} value={2} onChange={vi.fn()} placeholder="Client" />
      <SheetMultiSelect options={people} values={[1]} onChange={vi.fn()} placeholder="Assignee" />
    </>,
  );
  const [client, assignee] = screen.getAllByRole('combobox');
  await user.click(client!);
  // The client box has the focus at this point, so the cross must bring it over to the assignee
  // box.
  await user.click(screen.getByRole('button', { name: 'Remove Anita' }));
  await user.keyboard('chi');
  expect([client, assignee].map((field) => (field as HTMLInputElement).value)).toEqual(['', 'chi']);
  await user.click(screen.getByRole('button', { name: 'Clear' }));
  await user.keyboard('div');
  expect(client).toHaveValue('div');
});

it('removes nobody while Backspace is held down to clear the search', async () => {
  const onChange = vi.fn();
  render(<SheetMultiSelect options={people} values={[1, 2]} onChange={onChange} />);
  const user = userEvent.setup();
  await user.click(screen.getByRole('combobox'));
  // Eight key-downs of one held key: three clear "chi", and the other five meet an empty search
  // but are repeats, so no pill goes.
  await user.keyboard('chi{Backspace>8/}');
  expect(screen.getByRole('combobox')).toHaveValue('');
  expect(onChange).not.toHaveBeenCalled();
  // A fresh press on the empty box removes the last pill, value 2, and leaves [1].
  await user.keyboard('{Backspace}');
  expect(onChange.mock.calls).toEqual([[[1]]]);
});

it.each(['{Tab}', '{Enter}{Tab}'])(
  'takes what was typed before its list had come, left by %s',
  async (leave) => {
    const onChange = vi.fn();
    const drawn = (options: typeof people) => (
      <>
        <SheetSelect options={options} onChange={onChange} />
        <input aria-label="Next" />
      </>
    );
    // An empty list counts as not yet read, so the typed text is kept aside instead of being
    // dropped on leaving.
    const { rerender } = render(drawn([]));
    const user = userEvent.setup();
    await user.tab();
    await user.keyboard(`chi${leave}more`);
    // The arrival of the options settles the kept "chi" as 3 and empties the box, while "more"
    // stays in the field that was typed into meanwhile.
    rerender(drawn(people));
    expect(onChange.mock.calls).toEqual([[3]]);
    expect(screen.getByLabelText('Next')).toHaveValue('more');
    expect(screen.getByRole('combobox')).toHaveValue('');
  },
);

it('takes a typed name when the picker is left by Tab, and nothing when none was typed', async () => {
  const onChange = vi.fn();
  const user = userEvent.setup();
  render(<SheetMultiSelect options={people} values={[1]} onChange={onChange} />);
  await user.click(screen.getByRole('combobox'));
  await user.tab();
  expect(onChange).not.toHaveBeenCalled();
  await user.type(screen.getByRole('combobox'), 'chi');
  await user.tab();
  expect(onChange).toHaveBeenCalledExactlyOnceWith([1, 3]);
  // The list stays open after a choice in this picker; here it is the loss of focus that closes
  // it.
  expect(listed()).toEqual([]);
});

describe('AutoCompleteV2', () => {
  function setUp(start: OptionItem[] = [], data: OptionItem[] = people) {
    const changes: string[][] = [];
    const onSubmit = vi.fn((event: { preventDefault(): void }) => event.preventDefault());
    // Holds the selection in state, so that each change is seen by the next key, and wraps the
    // picker in a form that a leaked Enter would submit.
    function Form() {
      const [selected, setSelected] = useState(start);
      return (
        <form onSubmit={onSubmit}>
          <AutoCompleteV2
            data={data}
            selected={selected}
            onSelectedChange={(list) => {
              changes.push(list.map(({ label }) => label));
              setSelected(list);
            }}
          />
        </form>
      );
    }
    render(<Form />);
    return {
      changes,
      onSubmit,
      user: userEvent.setup(),
      box: screen.getByRole<HTMLInputElement>('combobox'),
    };
  }

  it('adds the first match by Enter, also after Escape, and submits no form', async () => {
    const { changes, onSubmit, user, box } = setUp();
    await user.click(box);
    // Escape closes the list but leaves the text, and the next Enter still takes its first match,
    // Babu.
    await user.keyboard('BA{Escape}');
    expect([listed(), box.value]).toEqual([[], 'BA']);
    await user.keyboard('{Enter}');
    expect([listed(), box.value]).toEqual([[], '']);
    // With an empty box, Enter takes the first of those not yet chosen: Anita.
    await user.keyboard('{Enter}');
    expect(changes).toEqual([['Babu'], ['Babu', 'Anita']]);
    expect(onSubmit).not.toHaveBeenCalled();
  });

  it('lists neither what is chosen nor what has no label', async () => {
    // Three of the four people are chosen and the fifth entry has a blank label, which leaves
    // Divya; once she is added, the empty text shows.
    const { user, box } = setUp(people.slice(0, 3), [...people, { value: 9, label: '' }]);
    await user.click(box);
    expect(listed()).toEqual(['Divya']);
    await user.click(screen.getByText('Divya'));
    await user.click(box);
    expect(screen.getByText('No matching items found')).toBeVisible();
  });
});

it('lists chosen options too in the picker without search, where choosing them only closes the list', async () => {
  const onChange = vi.fn();
  const user = userEvent.setup();
  render(<AutoComplete data={people} selected={people.slice(0, 1)} onSelectedChange={onChange} />);
  const box = screen.getByRole('combobox');
  await user.click(box);
  // Anita is already selected, so the press closes the list and reports no change.
  await user.click(screen.getByRole('option', { name: 'Anita' }));
  expect([listed(), onChange.mock.calls]).toEqual([[], []]);
  await user.click(box);
  await user.click(box);
  expect(listed()).toEqual([]);
  await user.click(box);
  await user.click(screen.getByText('Divya'));
  expect(onChange).toHaveBeenCalledWith([people[0], people[3]]);
  // Typing hides nothing there, but Enter takes the one whose name was typed.
  await user.type(box, 'chi');
  expect(listed()).toHaveLength(4);
  await user.keyboard('{Enter}');
  // "chi" moves the highlight to place 2 of the four listed. Divya is absent because the selected
  // prop still holds Anita alone.
  expect(onChange).toHaveBeenLastCalledWith([people[0], people[2]]);
});
