/*
 * Shows the active billing company on a button that opens a menu of all companies, with an entry
 * for adding one when onAdd is given. The owner decides which company is active; only the open
 * state of the menu lives here. Picking an entry closes the menu, returns the focus to the button
 * and then reports to the owner.
 */
import { ChevronDown } from 'lucide-react';
import { useId, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useOnClickOutside } from '@/core/hooks/useOnClickOutside';
import type { CompanyEntry } from './companyEntries';
import './BillingCompanySelector.css';

interface Props {
  companies: readonly CompanyEntry[];
  /** 0 while a company is being added. */
  activeCompanyId: number;
  onSelect: (company: CompanyEntry) => void;
  onAdd?: () => void;
}

/** Chooses whose settings are shown. */
export function BillingCompanySelector({ companies, activeCompanyId, onSelect, onAdd }: Props) {
  const { t } = useTranslation();
  const id = useId();
  const box = useRef<HTMLDivElement>(null);
  const trigger = useRef<HTMLButtonElement>(null);
  const [isOpen, setOpen] = useState(false);
  useOnClickOutside(box, () => setOpen(false), isOpen);

  // An id that matches no entry falls back to the first company, so the button is blank for no id;
  // only an empty list renders nothing.
  const active = companies.find((company) => company.id === activeCompanyId) ?? companies[0];
  if (!active) return null;
  // With a single company and no onAdd there is nothing to pick: the button then has no arrow and
  // ignores clicks.
  const hasMenu = companies.length > 1 || onAdd !== undefined;
  // The focused menu entry is about to be unmounted, which would lose the keyboard focus. A click
  // outside skips this and leaves the focus where the user clicked.
  const close = () => {
    setOpen(false);
    trigger.current?.focus();
  };

  return (
    <div
      ref={box}
      className="company-picker"
      onKeyDown={(event) => {
        if (event.key !== 'Escape' || !isOpen) return;
        // Keeps a surrounding element from reacting to the same Escape; with the menu closed, the
        // key passes through.
        event.stopPropagation();
        close();
      }}
    >
      <span id={id} className="form-label">
        {t('invoiceSettings.billingCompany')}
      </span>
      <button
        ref={trigger}
        type="button"
        className="company-picker-trigger"
        aria-labelledby={`${id} ${id}name`}
        aria-expanded={hasMenu ? isOpen : undefined}
        onClick={() => hasMenu && setOpen(!isOpen)}
      >
        <CompanyName id={`${id}name`} company={active} />
        {active.isDefault && <span className="company-badge">{t('invoiceSettings.defaultCompany')}</span>}
        {hasMenu && <ChevronDown size={16} aria-hidden />}
      </button>
      {isOpen && (
        <div className="company-picker-menu">
          {companies.map((company) => (
            <button
              key={company.id}
              type="button"
              aria-current={company === active}
              onClick={() => {
                // Runs before onSelect, so a focus change made by the owner comes last and holds.
                close();
                onSelect(company);
              }}
            >
              <CompanyName company={company} />
              {company === active && (
                <span className="company-badge">{t('invoiceSettings.currentCompany')}</span>
              )}
            </button>
          ))}
          {onAdd && (
            <button
              type="button"
              className="company-picker-add"
              onClick={() => {
                close();
                onAdd();
              }}
            >
              + {t('invoiceSettings.addBillingCompany')}
            </button>
          )}
        </div>
      )}
    </div>
  );
}

/**
 * The id sits on the name alone, so the button's aria-labelledby reads the label and the name
 * without the initials or the small print.
 */
const CompanyName = ({ company, id }: { company: CompanyEntry; id?: string }) => (
  <>
    <span className="company-initials" aria-hidden>
      {company.initials}
    </span>
    <span className="company-names">
      <strong id={id}>{company.name}</strong>
      {company.meta && <small>{company.meta}</small>}
    </span>
  </>
);
