import type { ComponentType } from 'react';
import './GalleryPage.css';

/** Every file of this folder whose name ends in "Section" holds one section. */
const sections = Object.entries(
  import.meta.glob<Record<string, ComponentType>>('./*Section.tsx', { eager: true }),
).flatMap(([path, module]) => Object.values(module).map((Section) => ({ path, Section })));

/** For development only: draws the shared widgets in their states, to see that they belong together. */
export function GalleryPage() {
  return (
    <main className="gallery">
      {sections.map(({ path, Section }) => (
        <Section key={path} />
      ))}
    </main>
  );
}
