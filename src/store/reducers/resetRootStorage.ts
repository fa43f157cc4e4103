/** The slice with its members of what an earlier version of the app had stored as one entry laid over it. */
export const takeOld =
  (slice: string) =>
  <S extends object>(state: S, { oldState }: { oldState: Record<string, unknown> }): S => {
    const old = oldState[slice];
    return typeof old === "object" && old !== null ? { ...state, ...old } : state;
  };
