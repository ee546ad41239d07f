/** The address of a packaged file, relative to the page wherever the application is installed. */
export const asset = (path: string): string => `./${path.replace(/^(?:\/|\.\/|\.\.\/)+/, '')}`;
