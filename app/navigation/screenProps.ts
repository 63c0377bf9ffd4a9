import type { AemData } from '#app/content/aemData';
import type { TenantProps } from './TenantProvider';

/** What the wrappers give to a screen with market and texts. */
export type ScreenProps = TenantProps & { componentId: string; aemData: AemData };
