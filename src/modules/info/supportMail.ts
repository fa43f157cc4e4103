import { generateEmailLink } from "@/library/Utils/urls";
import { Config } from "@/services/Config";

/** What the security service said of the request that it refused; texts may be empty. */
export interface RefusedRequest {
  requestId?: string;
  clientIp?: string;
}

const SUBJECT = "Обращение (Блокировка безопасности)";

/** The link to a mail with which support can find the block. */
export function supportMail(message: string, { requestId, clientIp }: RefusedRequest): string {
  const request = requestId ? `ID запрос:${requestId}` : "";
  const address = clientIp ? `\nIP:${clientIp}` : "";
  const body = `${message}\n\n${request}${address}`;
  return generateEmailLink(Config.config.constants.supportEmail, { subject: SUBJECT, body });
}
