import { I } from "@/library/I";
import { BindComponent } from "@/library/screens";
import { ErrorBubble } from "@/library/UI/ErrorBubble";

const Notice = () => <ErrorBubble text={I.text("Отсутствует интернет-соединение")} />;

export const OfflineNotice = BindComponent(Notice, { isBack: false });
