import { AddPlainButton } from '../inputs/AddPlainButton';
import { Button } from '../inputs/Button';
import { DeleteIconButton } from '../inputs/DeleteIconButton';
import { EditIconButton } from '../inputs/EditIconButton';
import { EditIconPlainButton } from '../inputs/EditIconPlainButton';
import { AddButton } from '../widgets/AddButton';
import { ButtonV2 } from '../widgets/ButtonV2';
import { ExportButton } from '../widgets/ExportButton';
import { createAccessComponent } from './withAccess';

export const AccessButton = createAccessComponent(Button);
export const AccessButtonV2 = createAccessComponent(ButtonV2);
/** The icon-only view action of lists. */
export const AccessViewButton = createAccessComponent(ButtonV2);
export const AccessAddButton = createAccessComponent(AddButton);
export const AccessExportButton = createAccessComponent(ExportButton);
export const AccessAddPlainButton = createAccessComponent(AddPlainButton);
export const AccessEditIconButton = createAccessComponent(EditIconButton);
export const AccessEditIconPlainButton = createAccessComponent(EditIconPlainButton);
export const AccessDeleteIconButton = createAccessComponent(DeleteIconButton);
