import { webHost } from "@/platform/webHost";

export const REMOTE_RESOURCE = {
  policy: `https://${webHost}/privacy-policy`,
  policyDisclosure: `https://${webHost}/disclosure-policy`,
  termsOfUse: `https://${webHost}/terms`,
  partners: `https://${webHost}/partners`,
  recommendationTechnologies: `https://${webHost}/recommend-info`,
};
