/*
 * Draws the outlined Receipt button and calls onClick without handing on the mouse event.
 */
import Receipt from 'lucide-react/icons/receipt-indian-rupee';

export function AddReceiptButton({ onClick }: { onClick: () => void }) {
  return (
    <button type="button" className="button button-outline-primary" onClick={() => onClick()}>
      <Receipt size={14} />
      Receipt
    </button>
  );
}
