import { apiOrigin } from "../apiOrigin";
import { createGeoAPI } from "../clients/geo";
import type { Endpoint } from "../endpoint";
import { protoFetch } from "../protoFetch";

interface CurrentCity {
  id: number;
  regionId: number;
  geo: string;
  name: string;
}

export const getCurrentCity: Endpoint<object, CurrentCity> = createGeoAPI(
  () => `${apiOrigin()}/geo`,
  protoFetch,
).getCurrentCity;
