import { QueryClient, type UseQueryOptions, useQuery as useQueryOf } from "@tanstack/react-query";

/** One cache for all screens. */
export const queryClient = new QueryClient({ defaultOptions: { queries: { retry: 3, gcTime: 0 } } });
// Asks again when the user or the network is back.
queryClient.mount();

/** Without a provider around the screens, which would bring the library to the start: nobody needs it there. */
export const useQuery = <Answer>(options: UseQueryOptions<Answer>) => useQueryOf(options, queryClient);
