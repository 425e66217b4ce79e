namespace Engine;

/// <summary>A sign as some face draws it; its width is for size 1.</summary>
internal readonly record struct Glyph(FontFace Face, ushort Id, float Width, bool IsThickened);
