import type { FieldFault } from './useFieldFault';
import './FaultText.css';

/** Says below a field, or a table of fields, what is wrong there. */
export const FaultText = ({ id, fault }: { id: string; fault?: FieldFault }) =>
  fault && (
    <p id={id} className="labelled-field-why">
      {fault.why}
    </p>
  );
