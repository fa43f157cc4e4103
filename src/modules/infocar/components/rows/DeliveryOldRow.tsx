export const DeliveryOldRow = () => null;
