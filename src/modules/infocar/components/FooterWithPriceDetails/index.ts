export { FooterWithPriceDetails } from "./FooterWithPriceDetails";
