interface VendorCall {
  to: string;
  call: string;
  details: unknown[];
}

const MOST_CALLS = 1000;

/** What vendors' event services would have got: outside production bundles the browser keeps it for checks. */
export const vendorCalls: VendorCall[] = [];
export const areVendorCallsKept = process.env.EXPO_OS === "web" && process.env.EXPO_PUBLIC_BUILD !== "prod";

export function keepVendorCall(to: string, call: string, ...details: unknown[]): void {
  if (!areVendorCallsKept) return;
  vendorCalls.push({ to, call, details });
  if (vendorCalls.length > MOST_CALLS) vendorCalls.shift();
}
