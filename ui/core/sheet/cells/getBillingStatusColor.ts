const colors: Record<string, string> = {
  'Fully Paid': '#22c55e',
  Invoiced: '#f59e0b',
  'Partially Paid': '#f97316',
  'To Be Invoiced': '#eab308',
};

/** The colour of a billing status, known by its exact name. */
export const getBillingStatusColor = (label: string): string =>
  Object.hasOwn(colors, label) ? (colors[label] ?? '') : '#6b7280';
