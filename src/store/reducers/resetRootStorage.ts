/** The slice with its members of what an earlier version of the app had stored as one entry laid over it. */
export const takeOld =
  <S extends object>(slice: string) =>
  (state: S, { oldState }: { oldState?: Record<string, Partial<S> | undefined> }): S => {
    const old = oldState?.[slice];
    return old ? { ...state, ...old } : state;
  };
