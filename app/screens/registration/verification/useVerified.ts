import { useState } from 'react';
import { useLifetime } from '#app/navigation/useLifetime';
import { keepProof, leaveVerification, type VerificationMethod } from './completeVerification';

const LOOK_MS = 2000;

/** Shows for a moment that the age is proved, then leaves the verification. */
export function useVerified(componentId: string, method: VerificationMethod) {
  const [isVerified, setIsVerified] = useState(false);
  const lifetime = useLifetime();

  const finish = async () => {
    setIsVerified(true);
    const look = new Promise((resolve) => setTimeout(resolve, LOOK_MS));
    // Kept at once: the app may be closed before the moment is over.
    await Promise.all([keepProof(method), look]);
    if (!lifetime.aborted) await leaveVerification(componentId, method);
  };

  return { isVerified, finish };
}
