import type { ReactNode } from 'react';

interface Props {
  title: string;
  children: ReactNode;
}

/** A heading with the samples that belong together. */
export const GalleryGroup = ({ title, children }: Props) => (
  <section className="card gallery-section">
    <h2>{title}</h2>
    {children}
  </section>
);

/** A widget's name beside the widget in its states. */
export const GallerySample = ({ title, children }: Props) => (
  <div className="gallery-sample">
    <h3>{title}</h3>
    <div>{children}</div>
  </div>
);
