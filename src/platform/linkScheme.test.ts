import { assertOpenable, isAllowedOrigin, linkScheme } from "./linkScheme";

test.each([
  "javascript:alert(1)",
  " \u0001javascript:alert(1)",
  "java\nscr\tipt\r:alert(1)",
  "java\u200bscript:alert(1)",
  "data:text/html,<script>alert(1)</script>",
  "file:///data/user/0/app/databases/store",
  "content://contacts/people/1",
  "INTENT://velora.example/chat#Intent;scheme=velora;end",
  "android-app://com.example/velora/chat",
  "app-settings:",
  "page.html",
  "",
])("refuses %j", (url) => {
  expect(() => assertOpenable(url)).toThrow();
});

test.each([
  ["https://velora.example/a?next=javascript:x", "https"],
  ["tel:+79990000000", "tel"],
  ["MAILTO:a@b.example", "mailto"],
  ["vlora://velora.example/chat", "vlora"],
])("opens %s", (url, scheme) => {
  expect(() => assertOpenable(url)).not.toThrow();
  expect(linkScheme(url)).toBe(scheme);
});

test.each([
  ["https://a.example/x", ["https://*"], true],
  ["http://a.example/x", ["https://*"], false],
  ["https://a.example.evil.example/", ["https://a.example"], false],
  ["intent://a.example/#Intent;end", ["http://*", "https://*"], false],
  ["blob:https://a.example/1", ["http://*"], false],
])("a page at %s may be loaded from %j: %s", (url, origins, isAllowed) => {
  expect(isAllowedOrigin(url, origins)).toBe(isAllowed);
});
