export interface UploadedFile {
  field: string;
  name: string;
  type: string;
  bytes: Buffer;
}

const LINE = "\r\n";

/** Splits a multipart form into its text fields and its files. */
export function readForm(body: Buffer, contentType: string): { fields: Record<string, string>; files: UploadedFile[] } {
  const fields: Record<string, string> = {};
  const files: UploadedFile[] = [];
  const boundary = /boundary="?([^";]+)"?/i.exec(contentType)?.[1];
  if (!boundary) return { fields, files };

  const mark = Buffer.from(`--${boundary}`);
  let start = body.indexOf(mark);
  while (start !== -1) {
    const head = start + mark.length + LINE.length;
    const end = body.indexOf(mark, head);
    const bytesAt = body.indexOf(LINE + LINE, head) + 2 * LINE.length;
    if (end === -1) break;
    const headers = body.toString("utf8", head, bytesAt);
    const bytes = body.subarray(bytesAt, end - LINE.length);
    const field = /\bname="([^"]*)"/i.exec(headers)?.[1] ?? "";
    const name = /filename="([^"]*)"/i.exec(headers)?.[1];
    if (name === undefined) {
      fields[field] = bytes.toString("utf8");
    } else {
      const type = /content-type: *([^\r\n]+)/i.exec(headers)?.[1] ?? "application/octet-stream";
      files.push({ field, name, type, bytes });
    }
    start = end;
  }
  return { fields, files };
}
