/*
 * Gives the reports' icons one size and stroke, and hides them from screen readers.
 */
import { Banknote, ListChecks, Timer } from 'lucide-react';

const size = { size: 22, strokeWidth: 1.6 };
export const StopwatchIcon = () => <Timer {...size} aria-hidden />;
export const BanknoteIcon = () => <Banknote {...size} aria-hidden />;
export const ChecklistIcon = () => <ListChecks {...size} aria-hidden />;
