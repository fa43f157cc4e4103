/** All that the server knows; made anew at every reset. */
export function createWorld() {
  return { cars: [] as { id: number }[] };
}

export type World = ReturnType<typeof createWorld>;
