import { endpoint, type Family, personal } from "../endpoint";
import { id } from "../input";
import { pageFor } from "../origin";

export const payments: Family = {
  "/services/getShortOrderInfo": endpoint({ order_id: id }, ({ order_id }, { world }) => world.orders.find(order_id)),
  "/services/makePaymentByOrderID": endpoint({ order_id: id }, ({ order_id }, { world, origin }) => {
    world.orders.find(order_id);
    const return_url = `${pageFor(origin)}/payment-details?${new URLSearchParams({ mdOrder: String(order_id), r: "true" })}`;
    const page = `/payment/?${new URLSearchParams({ order_id: String(order_id), return_url })}`;
    // Either place may hold the page.
    return Number(order_id) % 2 === 0
      ? { payment_url: "", payment_urls: ["", page] }
      : { payment_url: page, payment_urls: null };
  }),
  "/payments/getPosHistory": personal({}, (_input, { purchases }) => ({
    // What came in has its amount as a text.
    items:
      purchases.length > 0
        ? purchases.map(({ amount, ...facts }) => ({ ...facts, amount: amount > 0 ? String(amount) : amount }))
        : undefined,
  })),
};
