/** The current time as the CRM reads it, such as 2024-05-01T10:20:30.123Z. */
export function getTimestampCRM(): string {
  return new Date().toISOString();
}
