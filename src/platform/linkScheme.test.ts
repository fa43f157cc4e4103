import { assertOpenable, linkScheme } from "./linkScheme";

test.each([
  "javascript:alert(1)",
  "JavaScript:alert(1)",
  " \u0001javascript:alert(1)",
  "java\nscr\tipt\r:alert(1)",
  "java\u200bscript:alert(1)",
  "data:text/html,<script>alert(1)</script>",
  "VBScript:msgbox(1)",
  "page.html",
  "",
])("refuses %j", (url) => {
  expect(() => assertOpenable(url)).toThrow();
});

test.each([
  ["https://velora.example/a?next=javascript:x", "https"],
  ["tel:+79990000000", "tel"],
  ["MAILTO:a@b.example", "mailto"],
  ["app-settings:", "app-settings"],
  ["vlora://velora.example/chat", "vlora"],
])("opens %s", (url, scheme) => {
  expect(() => assertOpenable(url)).not.toThrow();
  expect(linkScheme(url)).toBe(scheme);
});
