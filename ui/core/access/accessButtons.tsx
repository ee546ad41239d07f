/*
 * Ties the shared buttons to the user's access by passing each through createAccessComponent. The
 * wrapping happens once, when the module loads: done while drawing, it would give React a new
 * component type each time, and the button would be mounted anew.
 */
import { AddPlainButton } from '@/core/controls/buttons/AddPlainButton';
import { Button } from '@/core/controls/buttons/Button';
import { DeleteIconButton } from '@/core/controls/buttons/DeleteIconButton';
import { EditIconButton } from '@/core/controls/buttons/EditIconButton';
import { EditIconPlainButton } from '@/core/controls/buttons/EditIconPlainButton';
import { AddButton } from '@/core/controls/buttons/AddButton';
import { ButtonV2 } from '@/core/controls/buttons/ButtonV2';
import { ExportButton } from '@/core/controls/buttons/ExportButton';
import { createAccessComponent } from './withAccess';

export const AccessButton = createAccessComponent(Button);
/**
 * Wraps the same button as AccessViewButton, yet React sees two types and remounts when one takes
 * the other's place.
 */
export const AccessButtonV2 = createAccessComponent(ButtonV2);
/** The icon-only view action of lists. */
export const AccessViewButton = createAccessComponent(ButtonV2);
export const AccessAddButton = createAccessComponent(AddButton);
export const AccessExportButton = createAccessComponent(ExportButton);
export const AccessAddPlainButton = createAccessComponent(AddPlainButton);
export const AccessEditIconButton = createAccessComponent(EditIconButton);
export const AccessEditIconPlainButton = createAccessComponent(EditIconPlainButton);
export const AccessDeleteIconButton = createAccessComponent(DeleteIconButton);
