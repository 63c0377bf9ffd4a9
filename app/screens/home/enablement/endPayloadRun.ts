import { mssActions } from '#app/foundation/store/actions';
import { store } from '#app/foundation/store/store';

/** Takes away what is shown of a payload run and its outcome. */
export function endPayloadRun(): void {
  store.dispatch(mssActions.setMssStatus(null));
  store.dispatch(mssActions.resetErrorDevice());
  store.dispatch(mssActions.resetSuccessDevice());
}
