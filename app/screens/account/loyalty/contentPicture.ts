import type { AEMComponent } from '#app/content/aem/AEMComponent';
import type { ScreenTenant } from '#app/navigation/TenantProvider';

/** The picture of a content component, which the market's content service holds. */
export const contentPicture = (component: AEMComponent | null | undefined, { urls }: ScreenTenant) => ({
  uri: `${urls.AEM_ASSETS ?? ''}${component?.getRaw('imageSrc.desktop.src') ?? ''}`,
});
