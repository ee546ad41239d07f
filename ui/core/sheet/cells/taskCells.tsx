import type { MouseEvent } from 'react';

interface NamedTask {
  id: number;
  clientName: string;
  projectName: string;
  title: string;
  onOpen: (taskId: number) => void;
  /** Where the tour explains the title. */
  tour: string;
}

/** The cells that say which task a row is; its title opens it. */
export const taskCells = ({ id, clientName, projectName, title, onOpen, tour }: NamedTask) => ({
  id: <td className="sheet-id">{id}</td>,
  client: (
    <td className="sheet-text" title={clientName}>
      {clientName}
    </td>
  ),
  project: (
    <td className="sheet-text" title={projectName}>
      {projectName}
    </td>
  ),
  title: (
    <td className="sheet-text">
      <a
        href="#"
        className="sheet-title"
        title={title}
        data-tour={tour}
        onClick={(event: MouseEvent) => {
          event.preventDefault();
          onOpen(id);
        }}
      >
        {title}
      </a>
    </td>
  ),
});
