const memories = new Set<() => void>();

/**
 * State beside the store that belongs to the user: calls under way, what waits for a login, what was already reported.
 * It is made when it is first read, and forgotten at logout and between tests. A job that outlasts a logout reads it
 * once, at its beginning, and so never touches the next user's.
 *
 *     const drafts = perUser(() => new Map<string, string>());
 *     drafts().set(key, text);
 */
export function perUser<State>(make: () => State): () => State {
  let memory: { state: State } | undefined;
  memories.add(() => {
    memory = undefined;
  });
  return () => {
    memory ??= { state: make() };
    return memory.state;
  };
}

/** The store calls it at logout. */
export function forgetUser(): void {
  for (const forget of memories) forget();
}
