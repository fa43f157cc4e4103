import { endpoint, type Family, personal } from "../endpoint";
import { id } from "../input";

export const payments: Family = {
  "/services/getShortOrderInfo": endpoint({ order_id: id }, ({ order_id }, { world }) => world.orders.find(order_id)),
  "/services/makePaymentByOrderID": endpoint({ order_id: id }, ({ order_id }, { world }) => {
    world.orders.find(order_id);
    const payment_url = `/site/payment/?order_id=${encodeURIComponent(order_id)}`;
    return { payment_url, payment_urls: [payment_url] };
  }),
  "/payments/getPosHistory": personal({}, (_input, { purchases }) => ({ items: purchases })),
};
