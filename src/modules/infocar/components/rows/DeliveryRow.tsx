export const DeliveryRow = () => null;
