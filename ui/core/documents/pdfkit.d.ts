/**
 * Types only the prototype, which is where writeGlyphs puts its method.
 */
declare module 'pdfkit' {
  const PDFDocument: { prototype: object };
  export default PDFDocument;
}
