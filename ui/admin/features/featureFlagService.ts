/*
 * Reads the feature flags, posts the setting of one, and defines the shapes that the switch and
 * the grouping helpers share.
 */
import type { ApiEnvelope } from '@/core/http/apiEnvelope';
import { httpHelper, type HttpReply } from '@/core/http/httpHelper';
import { listOf } from '@/core/http/promised';

/** The group choice that shows every group. */
export const ALL = 'All';

export interface FeatureFlagSetting {
  id: number;
  code: string;
  name: string;
  description?: string | null;
  flagGroup?: string | null;
  /** Missing while the firm has never set the flag. */
  config?: { id?: number; isOn?: boolean } | null;
}

/**
 * `featureFlagId` is the id of the flag itself; `id` is that of its setting and stays undefined as
 * long as there is none.
 */
export interface FlagConfig {
  flagCode: string;
  id?: number;
  isOn: boolean;
  featureFlagId: number;
  name: string;
  description?: string | null;
}

export const getAllFlags = (): HttpReply<FeatureFlagSetting[]> => listOf(httpHelper.get('FeatureFlags'));

export const saveConfig = (payload: FlagConfig): HttpReply<ApiEnvelope> =>
  httpHelper.post('FeatureFlags/config', payload);
