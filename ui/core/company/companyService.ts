/*
 * Reads and stores the firm's details and its logo, each by a single request whose reply goes to
 * the caller as it is.
 */
import type { ApiEnvelope } from '../http/apiEnvelope';
import { httpHelper, type HttpReply } from '../http/httpHelper';
import type { Company } from './company';

export const getCompany = (): HttpReply<Company> => httpHelper.get('company');

export const editCompany = (company: Company): HttpReply<ApiEnvelope> => httpHelper.put('company', company);

/**
 * The address may be null or absent, so callers need to cope with having no logo.
 */
export const getCompanyLogo = (): HttpReply<{ logoUrl?: string | null }> => httpHelper.get('company/logo');

/** The form has one part, "file". */
export const uploadCompanyLogo = (form: FormData): HttpReply<ApiEnvelope> =>
  httpHelper.post('company/logo', form);
