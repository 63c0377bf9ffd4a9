/*
 * Turns the tenant's question ids into items for the chooser, in the tenant's order; each id is
 * also the key of its text, and without configured questions the list is empty.
 */
import type { AemData, ContentKey } from '#app/content/aemData';
import { getAemRawTextLabel } from '#app/content/labels';
import type { SecurityQuestionItem } from '#app/design/fields/SecurityQuestionChooser';
import type { TenantConfig } from '#app/foundation/tenant';

export const securityQuestions = (
  { vault_questions }: Pick<TenantConfig, 'vault_questions'>,
  aemData: AemData,
): SecurityQuestionItem[] =>
  (vault_questions ?? []).map((id) => ({
    id,
    text: getAemRawTextLabel(aemData[id as ContentKey]),
    placeholder: '',
  }));
