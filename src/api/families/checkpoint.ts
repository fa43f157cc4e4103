import { apiOrigin } from "../apiOrigin";
import { createCheckpointApi } from "../clients/checkpoint";
import type { Endpoint } from "../endpoint";
import { protoFetch } from "../protoFetch";

/** The answer is keyed by the names of the actions, as the app writes keys. */
export const multipleCheckAccess: Endpoint<
  { data: { checkActions: { action: string }[] } },
  Record<string, { allow?: boolean } | undefined>
> = createCheckpointApi(() => `${apiOrigin()}/checkpoint`, protoFetch).multipleCheckAccess;
