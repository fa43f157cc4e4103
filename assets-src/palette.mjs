/** The few colours that every picture is made of. */
export const ink = "#283844";
export const blue = "#2d4b7f";
export const navy = "#1e2a3b";
export const mid = "#8ea6d0";
export const soft = "#c9d6ee";
export const pale = "#edf2fd";
export const grey = "#9ca8b4";
export const line = "#d7dce1";
export const white = "#ffffff";
export const teal = "#13d3b2";
export const mint = "#d5f5ee";
export const green = "#17a131";
export const kavo = "#21a038";
export const red = "#ff2e43";
export const amber = "#fed44e";
