import { render, screen } from '@testing-library/react';
import { expect, it } from 'vitest';
import { useBreadCrumb } from '@/core/analytics/useBreadCrumb';
import { useGlobalContext } from '@/core/state/GlobalContext';
import { GlobalContextProvider } from './GlobalContextProvider';

const Page = ({ name, reset }: { name: string; reset?: boolean }) => {
  useBreadCrumb({ text: name, key: name.split(' ')[0]!, link: '#' }, reset);
  return null;
};
const Trail = () => (
  <p>
    {useGlobalContext()
      .breadCrumbs.map(({ text }) => text)
      .join(' / ')}
  </p>
);

it('ends the trail with the open page, also when the way there led through it before', () => {
  const at = (name: string, reset?: boolean) => (
    <GlobalContextProvider>
      <Trail />
      <Page key={name} name={name} reset={reset} />
    </GlobalContextProvider>
  );
  const { rerender } = render(at('Reports', true));
  for (const [name, trail] of [
    ['Invoices', 'Reports / Invoices'],
    ['Task 5', 'Reports / Invoices / Task 5'],
    ['Task 6', 'Reports / Invoices / Task 6'],
    ['Invoices', 'Reports / Task 6 / Invoices'],
  ] as const) {
    rerender(at(name));
    expect(screen.getByText(trail)).toBeVisible();
  }
});
