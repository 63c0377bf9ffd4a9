/*
 * Talks to the age verification service through the backend: it has an age estimated from an
 * image, or opens a document check and fetches its result. Each call gets its verification headers
 * first. The session id from `createYotiSession` is what `getYotiSessionResult` needs later.
 */
import { getVerificationHeaders } from './headers';
import { apiUrl, type RequestSettings, requestBody } from './requests';

/**
 * Each field is optional, since an `error_code` in the body is passed on like a result; callers
 * have to look for it.
 */
export type AgeEstimation = {
  age?: { age?: number; st_dev?: number };
  antispoofing?: { prediction?: 'real' | 'fake' | 'undetermined' };
  error_code?: string;
};
export type DocumentScanResult = {
  checks?: { report?: { recommendation?: { value?: string } } }[];
  document_media_content?: { date_of_birth?: string; family_name?: string }[];
};

/** These answers are those of the verification service, handed on as they are. */
const verificationRequest = <Body>(settings: RequestSettings) =>
  requestBody<Body>({ ...settings, isAnswer: () => true });

export const ageGuess = async (img: string) =>
  verificationRequest<AgeEstimation>({
    url: apiUrl('/yoti/age-estimation'),
    method: 'POST',
    headers: await getVerificationHeaders(),
    data: { img },
  });

export const createYotiSession = async () =>
  verificationRequest<{ session_id?: string; token?: string }>({
    url: apiUrl('/yoti/create-session'),
    method: 'POST',
    headers: await getVerificationHeaders(),
  });

export const getYotiSessionResult = async (session_id: string) =>
  verificationRequest<DocumentScanResult>({
    url: apiUrl('/yoti/identity-verification-result'),
    method: 'GET',
    headers: { ...(await getVerificationHeaders()), session_id },
  });
