import { PrivacyPolicyDisclaimer } from '#app/design/chrome/PrivacyPolicyDisclaimer';
import { formLooks } from './formLooks';

/** A sentence between the fields that leads to a page. */
export const TextLink = ({ children, onPress }: { children: string; onPress: () => void }) => (
  <PrivacyPolicyDisclaimer
    textAlign="left"
    onPress={onPress}
    style={formLooks.link}
    textStyle={formLooks.text}
  >
    {children}
  </PrivacyPolicyDisclaimer>
);
