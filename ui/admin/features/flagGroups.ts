/*
 * Pure helpers that count, group and filter flags already read, without changing the array they
 * are given.
 */
import { rowsByKey } from '@/core/state/rowsByKey';
import { matchesText } from '@/core/text/matchesText';
import { ALL, type FeatureFlagSetting } from './featureFlagService';

interface FlagGroup {
  name: string;
  flags: FeatureFlagSetting[];
}

/**
 * The strict comparison makes a missing config, a null one and an undefined `isOn` all count as
 * off.
 */
export const isOn = ({ config }: FeatureFlagSetting): boolean => config?.isOn === true;

export const countOn = (flags: readonly FeatureFlagSetting[]) => ({
  on: flags.filter(isOn).length,
  total: flags.length,
});

/**
 * `||` sends an empty group name to 'Others' as well as null, and the filter uses the same rule.
 */
const groupOf = ({ flagGroup }: FeatureFlagSetting) => flagGroup || 'Others';

export const groupFlags = (flags: readonly FeatureFlagSetting[]): FlagGroup[] =>
  [...rowsByKey(flags, groupOf)].map(([name, members]) => ({ name, flags: members }));

export function filterFlags(
  flags: readonly FeatureFlagSetting[],
  group: string,
  search: string,
): FeatureFlagSetting[] {
  return flags.filter(
    (flag) =>
      (group === ALL || groupOf(flag) === group) &&
      matchesText(`${flag.name} ${flag.description ?? ''}`, search.trim()),
  );
}
