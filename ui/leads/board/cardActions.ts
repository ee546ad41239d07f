import { createContext, useContext } from 'react';
import type { CompanyUser } from '@/core/types/companyUser';
import type { CrmStatus } from '@/core/types/crmStatus';
import type { Lead } from '@/core/types/lead';

/** What cards and rows know and ask of the board; always the same object until one of the lists changes. */
export interface BoardOfLeads {
  statusList: readonly CrmStatus[];
  users: readonly CompanyUser[];
  mayMove: boolean;
  mayAddActivity: boolean;
  /** Sends the lead to another status; `columnId` tells on which column its card was dropped. */
  leadUpdate: (statusId: number, lead: Lead, columnId?: string) => void;
  openLead: (leadId: number) => void;
  addActivity: (lead: Lead) => void;
  onToggleSelect: (leadId: number) => void;
}

export const BoardOfLeadsContext = createContext<BoardOfLeads>({
  statusList: [],
  users: [],
  mayMove: true,
  mayAddActivity: true,
  leadUpdate: () => undefined,
  openLead: () => undefined,
  addActivity: () => undefined,
  onToggleSelect: () => undefined,
});

export const useBoardOfLeads = (): BoardOfLeads => useContext(BoardOfLeadsContext);
