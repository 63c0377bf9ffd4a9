// Names under which the CRM files the reports. Two of them stand under two keys each.
export const CRMEnrichmentKeys = {
  APP_OS: 'app_os',
  DOZIZU_LOGIN: 'dozizu_login',
  CRM_ENRICHMENT_LAST_SESSION: 'crm_enrichment_last_session',
  DOZIZU_PRIVACY_POLICY_ACCEPTED: 'dozizu_privacy_policy_accepted',
  AUTOTUNE_FEATURE_OPT_IN: 'autotune_feature_opt_in',
  CONNECTED_DEVICE: 'connected_device',
  DEVICE_COLOUR_CHANGED: 'device_colour_changed',
  POD_TRACKER_FEATURE_OPT_IN: 'pod_tracker_feature_opt_in',
  POD_TRACKER_FEATURE_USED: 'pod_tracker_feature_used',
  USAGE_ALERTS_FEATURE_OPT_IN: 'usage_alerts_feature_opt_in',
  USAGE_ALERTS_FEATURE_USED: 'usage_alerts_feature_used',
  UTM_DATA: 'utm_data',
  TERMS_AND_CONDITIONS: 'dozizu_terms_and_conditions_accepted',
  COOKIE_NOTICE: 'general_cookie_notice',
  MARKETING_NOTIFICATIONS_OPT_IN: 'marketing_notifications_opt_in',
  MARKETING_EMAIL_OPT_IN: 'marketing_email_opt_in',
  MARKETING_SMS_OPT_IN: 'marketing_sms_opt_in',
  UA_FEAT_OPTIN: 'usage_alerts_feature_opt_in',
  UA_FEAT_USED: 'usage_alerts_feature_used',
  PAIRED_DEVICES: 'paired_devices',
  CRM_ENRICHMENT_HAS_AT_LEAST_1_DEVICE_PAIRED: 'crm_enrichment_has_at_least_1_device_paired',
} as const;

/**
 * The name is any text, so the compiler does not catch a wrong one; `setUserSettings` checks it at
 * run time and skips unsupported names.
 */
export type UserSetting = { settingName: string; value: unknown };
/**
 * Build these with exactly the two keys: `setCRMEnrichments` compares the key names and passes
 * over an entry such as `{ crmEnrichmentName, value, note }` without an error. An object as value
 * is sent as JSON text.
 */
export type CRMEnrichment = { crmEnrichmentName: string; value: unknown };
