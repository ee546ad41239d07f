/*
 * Shows a record's tags as chips and opens either the list of the company's tags or the form for
 * one of them, as `mode` says. `useTags` supplies both sets of tags and the calls that change
 * them; search, form text and fault are held here and passed down. Saving and deleting take time,
 * and the user may begin another form or close the picker meanwhile, so both note the id of their
 * form first and compare it afterwards.
 */
import { useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useOneAtATime } from '../hooks/useOneAtATime';
import { useOnClickOutside } from '../hooks/useOnClickOutside';
import type { TaskTag, TaskTagText } from '../types/taskTag';
import type { TagCalls } from './tagCalls';
import { TagEditor } from './TagEditor';
import { TagList } from './TagList';
import { PALETTE } from './tagPalette';
import { TagChip } from './TagChip';
import { useTags } from './useTags';
import './TagPicker.css';

interface Props {
  calls: TagCalls;
  /** The record that bears the tags. */
  ownerId: number;
  /** Its tags; a new list replaces what is shown. */
  initialTags?: readonly TaskTag[];
  onChange?: (tags: TaskTag[]) => void;
}

type Mode = 'idle' | 'dropdown' | 'create' | 'edit';

/**
 * One shared list, as a default written in place would be a new list at each drawing, and a new
 * list replaces what is shown.
 */
const noTags: readonly TaskTag[] = [];
const blank: TaskTagText = { name: '', colorCode: PALETTE[0] };

/** The tags of one record, and the place where the company's tags are made, changed and deleted. */
export function TagPicker({ calls, ownerId, initialTags = noTags, onChange }: Props) {
  const { t } = useTranslation();
  const { company, ownTags, toggle, remove, create, update, destroy } = useTags(
    calls,
    ownerId,
    initialTags,
    onChange,
  );
  const [mode, setMode] = useState<Mode>('idle');
  const [search, setSearch] = useState('');
  const [text, setText] = useState(blank);
  const [edited, setEdited] = useState<TaskTag>();
  const [fault, setFault] = useState<string>();
  const { busy, run } = useOneAtATime();
  // Apart from the one for saving, so each button shows only its own work as busy.
  const deletion = useOneAtATime();
  /** Names the form that was begun last: what comes of an earlier one must not touch it. */
  const newestForm = useRef('');
  const picker = useRef<HTMLDivElement>(null);
  const opener = useRef<HTMLButtonElement>(null);

  // Each start gets a new id, which cuts off whatever an earlier form is still waiting for.
  const begin = (start: TaskTagText, tag?: TaskTag) => {
    newestForm.current = crypto.randomUUID();
    setText(start);
    setEdited(tag);
    setFault(undefined);
  };

  // A click outside also drops the form and the search; the opener's button lies inside and only
  // changes the mode.
  useOnClickOutside(
    picker,
    () => {
      setMode('idle');
      setSearch('');
      begin(blank);
    },
    mode !== 'idle',
  );

  // A picker closed in the meantime stays closed when a save or deletion ends.
  const backToList = () => setMode((now) => (now === 'idle' ? now : 'dropdown'));
  const save = () => {
    const sent = { ...text, name: text.name.trim() };
    if (!sent.name) return;
    const form = newestForm.current;
    void run(async () => {
      setFault(undefined);
      const isEdit = mode === 'edit' && edited;
      // Undefined means saved. A failed change gives an empty text, which keeps the form open
      // without a message; `create` gives its own reason. Its second argument stays the same when
      // the same form is sent again unchanged, and differs once name or colour do.
      const why = isEdit
        ? (await update(edited, sent))
          ? undefined
          : ''
        : await create(sent, `${form} ${sent.name} ${sent.colorCode}`);
      // Another form was begun during the wait, so neither its text nor its fault may be touched.
      if (newestForm.current !== form) return;
      if (why !== undefined) return setFault(why);
      setEdited(undefined);
      if (!isEdit) setText(blank);
      backToList();
    });
  };
  const deleteEdited = async () => {
    const form = newestForm.current;
    if (
      !edited ||
      !window.confirm(`Delete tag "${edited.name}"? It will be removed from all ${calls.owners}.`)
    )
      return;
    // Only a successful deletion leads back to the list, and only if its form is still the newest.
    if ((await destroy(edited)) && newestForm.current === form) backToList();
  };

  return (
    <div ref={picker} className="tag-picker">
      {ownTags.map((tag) => (
        <TagChip key={tag.id} tag={tag} onRemove={() => void remove(tag)} />
      ))}
      <button
        ref={opener}
        type="button"
        className="tag-picker-add"
        title={t('buttons.manageTags')}
        aria-expanded={mode !== 'idle'}
        onClick={() => setMode(mode === 'idle' ? 'dropdown' : 'idle')}
      >
        {t('buttons.addTag')}
      </button>
      {mode === 'dropdown' && (
        <TagList
          read={company}
          chosen={ownTags}
          search={search}
          setSearch={setSearch}
          onToggle={(tag) => void toggle(tag)}
          onEdit={(tag) => {
            // A copy of name and colour, so typing changes the form and not the tag in the list.
            begin({ name: tag.name, colorCode: tag.colorCode }, tag);
            setMode('edit');
          }}
          onCreate={() => {
            // What was searched for becomes the suggested name; the colour stays the one the form
            // held last.
            begin({ ...text, name: search });
            setMode('create');
          }}
          onLeave={() => {
            setMode('idle');
            // The focused field goes away with the list, so the focus returns to the button that
            // opened it.
            opener.current?.focus();
          }}
        />
      )}
      {(mode === 'create' || mode === 'edit') && (
        <TagEditor
          isNew={mode === 'create'}
          text={text}
          setText={setText}
          isSaving={busy}
          isDeleting={deletion.busy}
          fault={fault}
          onSave={save}
          onDelete={() => void deletion.run(deleteEdited)}
          onBack={() => setMode('dropdown')}
        />
      )}
    </div>
  );
}
