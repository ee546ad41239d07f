/*
 * Renders the editor and the link prompt on their own and checks what they show and what they hand
 * to their callbacks. Edits are imitated by setting the area's `innerHTML` and firing the event a
 * browser would send. The first three tests share `setUp`, whose `show` plays the owner passing
 * content back in; the last two render what they need themselves.
 */
import { fireEvent, render, screen } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { expect, it, vi } from 'vitest';
import { LinkPrompt } from './LinkPrompt';
import { PastedPictureContext } from './pastedPicture';
import { RichEditor } from './RichEditor';

/**
 * One `onChange` mock serves the first render and every `show`, so its calls add up over a whole
 * test.
 */
const setUp = (content: string) => {
  const onChange = vi.fn();
  const view = render(<RichEditor label="Text" content={content} onChange={onChange} />);
  return {
    onChange,
    area: screen.getByRole('textbox'),
    show: (next: string) => view.rerender(<RichEditor label="Text" content={next} onChange={onChange} />),
  };
};

it('shows stored text without anything that acts, and reports no change before there is one', () => {
  const stored = 'Fees & <b onclick="steal()">taxes</b><img src="x" onerror="steal()"><br />';
  const { area, onChange } = setUp(stored);
  expect(area.innerHTML).not.toMatch(/onclick|onerror/);
  fireEvent.focus(area);
  fireEvent.keyDown(area, { key: 'ArrowLeft' });
  fireEvent.keyUp(area, { key: 'ArrowLeft' });
  fireEvent.blur(area);
  expect(onChange).not.toHaveBeenCalled();
  fireEvent.click(screen.getByTitle('HTML mode'));
  expect(screen.getByRole('textbox')).toHaveValue(stored);
});

it('reports an edit once, leaves it alone when it comes back, and gives way to another record', () => {
  const { area, onChange, show } = setUp('');
  area.innerHTML = 'a&nbsp;<br>';
  fireEvent.input(area);
  fireEvent.keyUp(area, { key: 'a' });
  // Comparing the whole list of calls also proves that the key-up after the input reported nothing
  // more.
  expect(onChange.mock.calls).toEqual([[{ target: { value: 'a&nbsp;<br>' } }]]);
  const typed = area.firstChild;
  show('a <br />');
  // The same node, not just equal text: rebuilding the content would throw the caret out while
  // someone types.
  expect(area.firstChild).toBe(typed);
  show('Another <i>record</i>');
  expect(area).toHaveTextContent('Another record');
  show('');
  expect(area).toBeEmptyDOMElement();
});

it('reports an emptied text as empty, and one that is put back as it was given', () => {
  const { area, onChange, show } = setUp('');
  const write = (html: string) => {
    area.innerHTML = html;
    fireEvent.input(area);
    return onChange.mock.lastCall?.[0].target.value;
  };
  write('a');
  expect(write('<div><br></div>')).toBe('');
  // A list item without words still shows its marker, so it doesn't count as empty.
  expect(write('<ul><li><br></li></ul>')).not.toBe('');
  const given = '<p>Old</p><script>act()</script>';
  show(given);
  const shown = area.innerHTML;
  write(`${shown}b`);
  // The script is part of the given text, so putting the shown HTML back must restore the stored
  // original. The extra "b" before it makes sure that there is an edit to undo.
  expect(write(shown)).toBe(given);
});

it('takes pasted text with its known marks, and pictures as what they are', () => {
  const pictures = vi.fn();
  render(
    <PastedPictureContext value={pictures}>
      <RichEditor label="Text" content="" onChange={vi.fn()} />
    </PastedPictureContext>,
  );
  const insert = vi.fn();
  document.execCommand = insert;
  const picture = new File(['x'], 'image.png', { type: 'image/png' });
  const paste = (files: File[], html = '') =>
    fireEvent.paste(screen.getByRole('textbox'), { clipboardData: { files, getData: () => html } });
  // The clipboard holds a picture and a table at once; the table wins and the picture is dropped.
  paste([picture], '<table><tr><td onclick="x()">GSTR-1</td><td>500</td></tr></table>');
  expect(insert.mock.lastCall?.[2]).toMatch(/<td>GSTR-1<\/td><td>500<\/td>/);
  expect(pictures).not.toHaveBeenCalled();
  // Here the HTML has no words beside its image, so the file is taken and nothing is inserted.
  paste([picture], '<img src="https://a.in/x.png">');
  expect(pictures).toHaveBeenCalledExactlyOnceWith([picture]);
  expect(insert).toHaveBeenCalledOnce();
  paste([], '<p>Words</p><img alt="Seal" src="data:image/png;base64,eA==">');
  expect(insert.mock.lastCall?.[2]).toBe('<p>Words</p>');
  expect(pictures.mock.lastCall?.[0]).toMatchObject([{ name: 'picture-1.png', type: 'image/png', size: 1 }]);
});

it('makes no link when its address is cancelled by keyboard', async () => {
  const onDone = vi.fn();
  render(<LinkPrompt onDone={onDone} />);
  // Two tabs lead from the input over OK to Cancel. Enter there must press the button, not finish
  // with the typed address; `[[]]` is one call without arguments.
  await userEvent.keyboard('example.com{Tab}{Tab}{Enter}');
  expect(onDone.mock.calls).toEqual([[]]);
});
