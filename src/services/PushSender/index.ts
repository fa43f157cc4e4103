export { PushSender, PushSenderService } from "./PushSenderService";
