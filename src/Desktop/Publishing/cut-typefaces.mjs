// Usage: node cut-typefaces.mjs SOURCES FROM TO
// Copies the typefaces from one folder to another without the Chinese characters that stand nowhere in the sources.
import { mkdirSync, readdirSync, readFileSync, writeFileSync } from "node:fs";
import { join } from "node:path";
import subsetFont from "subset-font";

// The face of the input fields stays whole. It also steps in wherever another lacks a character of a name or a letter.
const wholeFace = "NotoSansSC-Regular.ttf";

// Code may compute a letter, digit or symbol that it never spells out.
const alwaysKept = [[0x20, 0x303f], [0xff00, 0xffef]];

const [sources, from, to] = process.argv.slice(2);

const unescaped = text => text.replace(/\\u([0-9a-f]{4})/gi, (_, code) => String.fromCharCode(parseInt(code, 16)));

const characters = new Set(readdirSync(sources, { recursive: true })
    .filter(file => /\.(cs|json)$/.test(file))
    .map(file => unescaped(readFileSync(join(sources, file), "utf8")))
    .join(""));
for (const [first, last] of alwaysKept)
    for (let code = first; code <= last; code++) characters.add(String.fromCodePoint(code));

mkdirSync(to, { recursive: true });
for (const face of readdirSync(from).filter(file => file.endsWith(".ttf"))) {
    const whole = readFileSync(join(from, face));
    writeFileSync(join(to, face), face === wholeFace ? whole : await subsetFont(whole, [...characters].join("")));
}
