import { createReducer } from "@/store/createReducer";
import {
  type SavedAnswers,
  SECOND_CALL_CLEAR_FORM,
  SECOND_CALL_FORM_OPEN,
  SECOND_CALL_SAVE_DRAFT,
  SECOND_CALL_SAVE_FORM,
  type SecondCallSlice,
} from "./types";

const KEPT_MS = 14 * 24 * 60 * 60 * 1000;
const initial: SecondCallSlice = { form: {} };

const withoutStale = (state: SecondCallSlice) =>
  state.expireDate !== undefined && Date.now() > state.expireDate ? initial : state;

export const secondCall = createReducer<SecondCallSlice>(initial, {
  // A link may open the form before the start has come to look for stale answers.
  [SECOND_CALL_FORM_OPEN](state, { applicationId }: { applicationId?: string }) {
    const kept = withoutStale(state);
    return applicationId ? { ...kept, applicationId } : kept;
  },
  [SECOND_CALL_SAVE_FORM]: ({ draft = {}, ...state }, { form }: { form: SavedAnswers }) => ({
    ...state,
    form: { ...state.form, ...form },
    draft: Object.fromEntries(Object.entries(draft).filter(([name]) => !(name in form))),
    expireDate: Date.now() + KEPT_MS,
  }),
  [SECOND_CALL_SAVE_DRAFT]: (state, { draft }: { draft: SavedAnswers }) => ({
    ...state,
    draft: { ...state.draft, ...draft },
    expireDate: Date.now() + KEPT_MS,
  }),
  [SECOND_CALL_CLEAR_FORM]: (state, { isForce }: { isForce: boolean }) => (isForce ? initial : withoutStale(state)),
});
