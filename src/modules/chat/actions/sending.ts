import { type Id, RestV2 } from "@/api";
import { MIME_TYPE } from "@/library/constants/files";
import { File } from "@/library/File";
import { I } from "@/library/I";
import type { SentFile } from "@/library/Utils/messages";
import { checkReg } from "@/library/Utils/text";
import { INFOCAR_SHOW_TOAST } from "@/modules/infocar/types";
import { ClientTokenType } from "@/services/SecureStorage";
import type { MethodRegistry } from "@/store/methods";
import type { Action, Operation } from "@/store/types";
import { isCopy } from "../copies";
import {
  CHAT_DELETE_MSG,
  CHAT_REPEAT_SEND_MSG,
  CHAT_SEND_UPLOAD_FILE,
  CHAT_SEND_UPLOAD_FILE_FAILD,
  CHAT_SEND_UPLOAD_FILE_SUCCESS,
  CHAT_UPDATE_MSG,
  type ChatFile,
  type ChatMessage,
  type MessageCompanion,
} from "../types";
import { addCopy, fail, findWaiting, isUnderWay, lookAfter, note, type Parcel, publish } from "./outbox";

/** What is known of a message that is sent again. */
type SentBefore = Pick<ChatMessage, "answer" | "uploaded" | "firstTry" | "lastTry" | "after">;

const isImage = ({ fileType = "" }: ChatFile): boolean => checkReg(fileType, MIME_TYPE.images);

const sendText =
  (
    key: string,
    typed: string,
    withText: MessageCompanion | undefined,
    before: SentBefore,
    func: MethodRegistry,
  ): Operation =>
  (dispatch) => {
    const parcel = dispatch(addCopy(key, { typed, ...before }));
    void lookAfter(parcel, () => dispatch(publish(parcel, { type: "default", withText }, func)));
  };

const upload =
  (file: ChatFile): Operation<Promise<SentFile>> =>
  async (dispatch) => {
    const { fileType = "", properties } = file;
    dispatch({ type: CHAT_SEND_UPLOAD_FILE });
    try {
      const { url, client_filename, mime_type } = await RestV2.request("uploadFile", {
        file: { ...file, fileType },
        tokens: [ClientTokenType.JWT],
      });
      dispatch({ type: CHAT_SEND_UPLOAD_FILE_SUCCESS });
      const d = { link: url, name: client_filename ?? properties.name, mime: mime_type ?? fileType };
      return { t: isImage(file) ? "image" : "document", d };
    } catch (error) {
      dispatch({ type: CHAT_SEND_UPLOAD_FILE_FAILD });
      throw error;
    }
  };

/** Uploads the files of a message one by one, the last one first, unless they are on the server already. */
const uploadAll =
  (parcel: Parcel, files: readonly ChatFile[]): Operation<Promise<void>> =>
  async (dispatch, getState) => {
    if (parcel.copy.uploaded) return;
    const uploaded: SentFile[] = [];
    for (const file of [...files].reverse()) {
      if (!findWaiting(getState, parcel)) return;
      uploaded.push(await dispatch(upload(file)));
    }
    dispatch(note(parcel, { uploaded }));
  };

/** One message for each pack of files, the last one first. Once an upload has failed, the others aren't tried. */
const sendPacks =
  (
    key: string,
    type: "images_pack" | "document",
    packs: readonly (readonly ChatFile[])[],
    before: SentBefore,
    func: MethodRegistry,
  ): Operation =>
  (dispatch) => {
    let lastUpload = Promise.resolve();
    for (const files of [...packs].reverse()) {
      const fileSource = Object.fromEntries(files.map((file) => [file.id, file]));
      const parcel = dispatch(addCopy(key, { typed: "", fileSource, ...before }));
      const uploading = lastUpload.then(() => dispatch(uploadAll(parcel, files)));
      lastUpload = uploading;
      void lookAfter(parcel, async () => {
        try {
          await uploading;
        } catch {
          dispatch(fail(parcel));
          return;
        }
        await dispatch(publish(parcel, { type }, func));
      });
    }
  };

const sendFiles =
  (key: string, files: readonly ChatFile[], before: SentBefore, func: MethodRegistry): Operation =>
  (dispatch) => {
    const images = files.filter(isImage);
    const documents = files.filter((file) => !isImage(file));
    if (images.length > 0) dispatch(sendPacks(key, "images_pack", [images], before, func));
    dispatch(
      sendPacks(
        key,
        "document",
        documents.map((file) => [file]),
        before,
        func,
      ),
    );
  };

interface Message {
  text?: string;
  fileSource?: Record<string, ChatFile>;
  withText?: MessageCompanion;
  /** It is one of the answers that a bot offers. */
  answer?: ChatMessage["answer"];
  /** Where it belongs, whatever is open by now; the open chat when not given. */
  idChat?: string;
}

/** Sends a text, or files. */
export const onSendMessage: Action<Message> =
  ({ text = "", fileSource = {}, withText, answer, idChat }, func) =>
  async (dispatch, getState) => {
    const key = idChat || getState().chat.targetIdChat;
    const files = Object.values(fileSource).map((file, id) => ({ ...file, id }));
    if (!key || (text && files.length > 0)) return;
    if (text) dispatch(sendText(key, text, withText, answer ? { answer } : {}, func));
    else dispatch(sendFiles(key, files, {}, func));
  };

/** Sends a message again that didn't get through. One that is still on its way stays there. */
export const onRepeatSendMsg: Action<{ id: number }> =
  ({ id }, func) =>
  async (dispatch, getState) => {
    const { targetIdChat: key = "" } = getState().chat;
    const find = () => getState().chat.messagesAwaitSend[key]?.[id];
    const copy = find();
    if (!copy || isUnderWay(copy)) return;
    const { typed, fileSource = {}, answer, uploaded, firstTry, lastTry, after } = copy;
    const addresses = uploaded ? [] : Object.values(fileSource).map(({ uri }) => uri);
    if (!(await Promise.all(addresses.map(File.isThere))).every(Boolean)) {
      dispatch({ type: INFOCAR_SHOW_TOAST, payload: { text: I.text("Файл больше недоступен, выберите его ещё раз") } });
      return;
    }
    // A second press has sent it meanwhile.
    if (find() !== copy) return;
    const before = { firstTry, lastTry, after };
    dispatch({ type: CHAT_REPEAT_SEND_MSG, payload: { id, idChannel: key } });
    if (typed) dispatch(sendText(key, typed, undefined, { ...before, ...(answer && { answer }) }, func));
    else dispatch(sendFiles(key, Object.values(fileSource), { ...before, ...(uploaded && { uploaded }) }, func));
  };

export const onDeletMsg: Action<{ id: number }> =
  ({ id }) =>
  async (dispatch, getState) => {
    const { targetIdChat: key } = getState().chat;
    if (key) dispatch({ type: CHAT_DELETE_MSG, payload: { id, idChannel: key } });
  };

/** The server has deleted a message of the open chat. */
export const deletMsgEvent: Action<{ id: Id }> =
  ({ id }) =>
  async (dispatch, getState) => {
    const rest = Object.entries(getState().chat.targetMessages).filter(([, { idG }]) => String(idG) !== String(id));
    const seqs = rest.flatMap(([, message]) => (isCopy(message) ? [] : (message.seq ?? [])));
    const lastSeq = seqs.length > 0 ? Math.min(...seqs) : undefined;
    dispatch({ type: CHAT_UPDATE_MSG, payload: { messages: Object.fromEntries(rest), lastSeq } });
  };
