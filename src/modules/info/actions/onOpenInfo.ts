import { sends } from "@/feature";
import { INFO_OPEN, type InfoRequest, type NoticeParams } from "../types";

type Notice = Omit<InfoRequest, "params"> & NoticeParams;

export const onOpenInfo = sends(INFO_OPEN, ({ mod, option, ...params }: Notice) => ({ mod, option, params }));
