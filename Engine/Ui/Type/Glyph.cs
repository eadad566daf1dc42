namespace Engine;

/// <summary>A glyph of a shaped text. Measures are relative to its font size.</summary>
struct Glyph
{
    public FontFace Face;
    public ushort Id;

    /// <summary>The place of its first letter in the text without marks.</summary>
    public int Letter;

    public float Advance;
    public float OffsetX;
    public float OffsetY;

    /// <summary>The style that the marks of the text give it.</summary>
    public int Style;
}
