/*
 * Shows the current client as a button that opens a searchable list of clients. A choice changes
 * the address and no state here, so the client shown comes back through the props. useMenuBox
 * holds the open state, and ClientChoices is mounted only while open, so each opening starts with
 * an empty search. As the list can be long, useItemsInSight picks the rows to draw and gives the
 * heights that keep the scrollbar true.
 */
import { useEffect, useRef, useState, type KeyboardEvent } from 'react';
import { Check, ChevronDown, User } from 'lucide-react';
import { useTranslation } from 'react-i18next';
import { useNavigate } from 'react-router';
import { useItemsInSight } from '@/core/hooks/useItemsInSight';
import { bestMatches, foldText } from '@/core/text/matchesText';
import { perRow } from '@/core/text/perRow';
import { appRoutes } from '@/core/tables/appRoutes';
import { useTaskLookups } from '@/tasks/door';
import { useMenuBox } from '../shared/useMenuBox';
import { getAvatarColor, getInitials } from './clientAvatar';
import './ClientSwitcher.css';

interface Props {
  /** As in the address. */
  clientId?: string;
  clientName: string;
}

/**
 * Height of a row in pixels, used for the arithmetic of useItemsInSight and set on the buttons
 * too. The two must agree: ten rows scrolled past are taken as 460 pixels.
 */
const ROW = 46;
/**
 * Greatest height of the list in pixels, given both to the hook and to the style; 320 / 46 makes
 * just under seven rows in sight.
 */
const TALLEST = 320;

/** A line each, so that nothing is found across the two. */
const searchTextOf = perRow(({ name, gstin }: { name: string; gstin?: string | null }) =>
  foldText(`${name}\n${gstin ?? ''}`),
);

/**
 * Hidden from screen readers, because the full name stands beside it wherever it is used here.
 */
const Avatar = ({ name }: { name: string }) => (
  <span className="client-avatar" style={{ backgroundColor: getAvatarColor(name) }} aria-hidden>
    {getInitials(name)}
  </span>
);

/**
 * While the address names a client whose name is not there yet, the button would have no readable
 * text, so it takes the prompt to select a client as its label.
 */
export function ClientSwitcher({ clientId, clientName }: Props) {
  const { t } = useTranslation();
  const { isOpen, close, box, opener } = useMenuBox();
  return (
    <div className="client-switcher" {...box}>
      <button
        {...opener}
        className="client-switcher-button"
        aria-label={clientId && !clientName ? t('clientDashboard.selectClient') : undefined}
      >
        {clientId ? (
          <>
            <Avatar name={clientName} />
            <strong>{clientName}</strong>
          </>
        ) : (
          <>
            <span className="client-avatar nobody">
              <User size={14} aria-hidden />
            </span>
            <span>{t('clientDashboard.selectClient')}</span>
          </>
        )}
        <ChevronDown size={16} aria-hidden />
      </button>
      {isOpen && <ClientChoices current={Number(clientId)} onChosen={close} />}
    </div>
  );
}

/**
 * Without a client in the address current is NaN, which equals no id: no row is marked, and any
 * choice navigates.
 */
function ClientChoices({ current, onChosen }: { current: number; onChosen: () => void }) {
  const { t } = useTranslation();
  const navigate = useNavigate();
  const { clients } = useTaskLookups();
  const [text, setText] = useState('');
  const search = useRef<HTMLInputElement>(null);
  const list = useRef<HTMLDivElement>(null);
  useEffect(() => search.current?.focus(), []);

  // Only positive ids are offered; an address of 0 would name nobody to the dashboard.
  const found = bestMatches(
    clients.filter(({ id }) => id > 0),
    searchTextOf,
    text,
  );
  const { visible, above, total, onScroll, look } = useItemsInSight(found, ROW, { tallest: TALLEST });
  // Closes the menu in either case; choosing the client already shown does nothing more, so no
  // second history entry for the same page arises.
  const choose = (id: number) => {
    onChosen();
    if (id !== current) void navigate(`${appRoutes.ClientDashboard}/${id}`);
  };
  // Enter takes the first match only once something was typed, so pressing it in the untouched
  // field does not switch to whichever client comes first. An Enter that merely confirms an input
  // method's composition is passed over.
  const takeFirst = ({ key, nativeEvent }: KeyboardEvent) => {
    if (key === 'Enter' && !nativeEvent.isComposing && text.trim() && found[0]) choose(found[0].id);
  };
  return (
    <div className="client-choices">
      <input
        ref={search}
        type="search"
        className="form-control"
        placeholder={t('clientDashboard.searchClientsPlaceholder')}
        aria-label={t('clientDashboard.searchClientsPlaceholder')}
        value={text}
        onKeyDown={takeFirst}
        onChange={({ target }) => {
          // A new text gives a new list, so the view returns to the top; otherwise a short result
          // could lie above the old scroll position. The hook is told the position directly and
          // need not wait for a scroll event.
          setText(target.value);
          list.current?.scrollTo(0, 0);
          look({ scrollTop: 0 });
        }}
      />
      <div ref={list} className="client-choices-list" style={{ maxHeight: TALLEST }} onScroll={onScroll}>
        {found.length === 0 && <p>{t('clientDashboard.noClientsFound')}</p>}
        <div style={{ height: total, paddingTop: above }}>
          {visible.map(({ id, name, gstin }) => (
            <button
              key={id}
              type="button"
              className={id === current ? 'current' : undefined}
              aria-current={id === current || undefined}
              style={{ height: ROW }}
              onClick={() => choose(id)}
            >
              <Avatar name={name} />
              <span>
                {name}
                {gstin && <code>{gstin}</code>}
              </span>
              {id === current && <Check size={16} aria-hidden />}
            </button>
          ))}
        </div>
      </div>
    </div>
  );
}
