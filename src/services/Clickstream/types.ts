export interface DataItem {
  name: string;
  value: string;
}

/** An event as the server takes it. */
export interface ClickstreamRecord {
  event: string;
  data: DataItem[];
  device_type: string;
  device_id: string;
  /** The signed-in user. */
  subject_id?: string;
  /** A car, or "0" for leads. */
  object_id?: string;
}

export type UserId = string | number | null;
