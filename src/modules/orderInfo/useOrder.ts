import { errorsOf, type Id, RestV2 } from "@/api";
import { useQuery } from "@/services/queries";
import { isOrderError, type OrderError } from "./selectors";
import type { ShortOrderInfo } from "./types";

const POLL_MS = 2000;

interface Order {
  /** What is to be paid. */
  shortOrderInfo?: ShortOrderInfo;
  /** Why there is nothing to pay. */
  orderErrorCode?: OrderError;
}

async function load(orderId: Id): Promise<Order> {
  try {
    return { shortOrderInfo: await RestV2.request("getShortOrderInfo", { orderId }) };
  } catch (error) {
    const code = errorsOf(error)[0]?.code;
    if (isOrderError(code)) return { orderErrorCode: code };
    throw error;
  }
}

/** An order as the server last described it, with polling while the user `isAwaited` back from paying. */
export function useOrder(orderId: Id, isAwaited: boolean) {
  const { data, isError, isFetching, isPending, refetch } = useQuery({
    queryKey: ["getOrder", orderId],
    queryFn: () => load(orderId),
    retry: 1,
    refetchInterval: ({ state }) => isAwaited && state.status !== "error" && !state.data?.orderErrorCode && POLL_MS,
    // The API waits for the network by itself, and the screen knows when to ask anew.
    networkMode: "always",
    refetchOnWindowFocus: false,
  });
  return {
    ...data,
    // That an order is paid stays true when the next answer is lost.
    hasFailed: isError && !data?.orderErrorCode,
    isFetching,
    isPending,
    // Joins the request that is under way: an answer that takes longer than the next question would never come.
    refetch: () => refetch({ cancelRefetch: false }),
  };
}
