/** Where the product's site shows what this screen does, such as "/news". Phones show no addresses. */
export const useAddress = (_address: string | undefined): void => undefined;
