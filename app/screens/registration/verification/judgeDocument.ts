import moment from 'moment';
import type { DocumentScanResult } from '#app/services/backend/ageVerification';

/** Who is to be proved by the document. */
export type Applicant = { lastName?: string; dateOfBirth?: string };

type DocumentVerdict = { isVerified: true } | { isVerified: false; error?: string };

const refusals = ['REJECT', 'NOT_AVAILABLE'];

const dateFormats = [
  'YYYY-MM-DD',
  'YYYY/MM/DD',
  'DD.MM.YYYY',
  'DD/MM/YYYY',
  'DD-MM-YYYY',
  moment.ISO_8601,
] as const;

/** The calendar day of a birth: of a moment at midnight UTC the day there, of any other the phone's. */
function birthDay(text: string | undefined): string | null {
  const date = moment.utc(text, [...dateFormats], true);
  if (!date.isValid()) return null;
  return (date.valueOf() % 86_400_000 === 0 ? date : date.local()).format('YYYY-MM-DD');
}

/** Documents have their own ways with capitals, accents, apostrophes and hyphens. */
const { compare: compareNames } = new Intl.Collator('en', { sensitivity: 'base', ignorePunctuation: true });

function isSamePerson(read: { date_of_birth?: string; family_name?: string }, applicant: Applicant) {
  const day = birthDay(read.date_of_birth);
  const name = String(read.family_name ?? '').trim();
  return (
    day !== null &&
    day === birthDay(applicant.dateOfBirth) &&
    /\p{L}/u.test(name) &&
    compareNames(name, String(applicant.lastName ?? '').trim()) === 0
  );
}

const ageOf = (read: { date_of_birth?: string }) =>
  moment().diff(moment(read.date_of_birth, 'YYYY-MM-DD', true), 'years');

/** What follows from the finished check of a document; the error is what analytics gets. */
export function judgeDocument(
  { checks = [], document_media_content: media }: DocumentScanResult,
  applicant: Applicant,
  legalAge: number,
): DocumentVerdict {
  const values = checks.map((check) => check?.report?.recommendation?.value);
  const refused = values.findIndex((value) => !value || refusals.includes(value));
  if (refused >= 0) return { isVerified: false, error: values[refused] };
  if (!Array.isArray(media)) return { isVerified: false, error: '' };
  const read = media.find((entry) => Object.keys(entry ?? {}).length > 0);
  if (!read) return { isVerified: false, error: 'MISSING_MEDIA' };
  if (!(ageOf(read) >= legalAge) || !isSamePerson(read, applicant)) {
    return { isVerified: false, error: 'DATA_MISMATCH' };
  }
  return { isVerified: true };
}
