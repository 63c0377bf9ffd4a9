import { useRef, useState } from 'react';
import { showAlert } from '#app/design/feedback/alerts';
import { ThingValues } from '#app/foundation/thingValues';
import { useLifetime } from '#app/navigation/useLifetime';
import { AnalyticsHelper } from '#app/services/analytics/AnalyticsHelper';
import { ThingsHelper } from '#app/services/things/ThingsHelper';

type OptIn = {
  property: 'OPT_IN_STATS' | 'OPT_IN_POD_TRACKER' | 'OPT_IN_ROZADEVAZA';
  /** The tracker's name in reports. */
  topic: string;
  /** What else follows once the backend has the consent, also when the user has left meanwhile. */
  afterAnswer: () => Promise<void>;
  onAccepted: () => void;
};

/** Stores that the user agrees to a tracker. One press is enough, and an answer that comes after leaving moves nothing. */
export function useOptIn({ property, topic, afterAnswer, onAccepted }: OptIn) {
  const [isBusy, setIsBusy] = useState(false);
  const isUnderWay = useRef(false);
  const lifetime = useLifetime();

  const end = () => {
    isUnderWay.current = false;
    setIsBusy(false);
  };

  const enable = async () => {
    if (isUnderWay.current) return;
    isUnderWay.current = true;
    setIsBusy(true);
    new AnalyticsHelper().logFirebaseEventClick('enable');
    const [, error] = await new ThingsHelper('CUSTOMER').updateProperty(property, ThingValues.Accepted);
    if (!error) {
      await afterAnswer();
      new AnalyticsHelper().logFirebaseEventOptin(topic);
    }
    if (lifetime.aborted) return;
    if (error) {
      showAlert('An error occurred', undefined, [{ text: 'OK', style: 'cancel', onPress: end }]);
      return;
    }
    end();
    onAccepted();
  };

  return { isBusy, enable: () => void enable() };
}
