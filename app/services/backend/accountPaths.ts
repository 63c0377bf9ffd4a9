/**
 * Holds the paths of the account calls in one place; `{0}` marks a part to be filled in before
 * use.
 */
export const accountPaths = {
  emailExists: '/endmarket/email-exists',
  resetPassword: '/endmarket/reset-password',
  resendActivationLink: '/endmarket/resend-activation-link',
  usersData: '/endmarket/users',
  loginUser: '/endmarket/login',
  logoutUser: '/endmarket/sign-out',
  usersSettings: '/endmarket/users/{0}/settings',
  crmEnrichments: '/endmarket/users/{0}/crm-enrichments',
} as const;
