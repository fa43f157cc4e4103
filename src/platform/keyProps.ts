/** Properties that tell a focused view of pressed keys. Phones have none. */
export const keyProps = (_onKey: (key: string) => boolean) => ({});
