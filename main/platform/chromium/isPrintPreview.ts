/** The engine shows its print dialog as a page of its own; whoever closes it leaves an empty one. */
export const isPrintPreview = (address: string): boolean => /^(chrome|edge):\/\/print\//.test(address);
