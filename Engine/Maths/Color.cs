/*
 * Converts colours between float components, hex text and vectors, and mixes them. Parse relies on
 * TryParse, and Lerp goes through ToVector and FromVector to blend all four components at once.
 * Components may lie outside 0 to 1; ToString limits them through ToByte.
 */
using System.Globalization;
using System.Numerics;

namespace Engine;

/// <summary>A colour with components from 0 to 1, in the screen's colour space (not linear).</summary>
public readonly record struct Color(float R, float G, float B, float A = 1f)
{
    public static readonly Color White = new(1, 1, 1);
    public static readonly Color Black = new(0, 0, 0);
    public static readonly Color Clear = new(0, 0, 0, 0);

    /// <summary>Reads "FF6546", "#FF6546" or "#FF654680".</summary>
    public static bool TryParse(string? text, out Color color)
    {
        // After a failed parse the caller holds White.
        color = White;
        // Null becomes an empty span, which the length check rejects.
        ReadOnlySpan<char> digits = text.AsSpan().TrimStart('#');
        if (digits.Length is not (6 or 8) || !uint.TryParse(digits, NumberStyles.HexNumber, CultureInfo.InvariantCulture, out uint bits))
            return false;
        // Six digits get an opaque alpha byte, FF6546 becoming FF6546FF, so red sits in the top
        // eight bits either way.
        if (digits.Length == 6) bits = bits << 8 | 0xFF;
        color = new Color((bits >> 24) / 255f, (bits >> 16 & 0xFF) / 255f, (bits >> 8 & 0xFF) / 255f, (bits & 0xFF) / 255f);
        return true;
    }

    public static Color Parse(string text) =>
        TryParse(text, out Color color) ? color : throw new FormatException($"'{text}' isn't a colour.");

    /// <summary>Parts from 0 to 255, as paint programs show them.</summary>
    public static Color FromBytes(int r, int g, int b, int a = 255) => new(r / 255f, g / 255f, b / 255f, a / 255f);

    public Color WithAlpha(float alpha) => this with { A = alpha };

    public static Color Lerp(Color a, Color b, float fraction) =>
        FromVector(Vector4.Lerp(a.ToVector(), b.ToVector(), Math.Clamp(fraction, 0f, 1f)));

    public static Color operator *(Color a, Color b) => new(a.R * b.R, a.G * b.G, a.B * b.B, a.A * b.A);

    public Vector4 ToVector() => new(R, G, B, A);

    public static Color FromVector(Vector4 vector) => new(vector.X, vector.Y, vector.Z, vector.W);

    public override string ToString() => $"#{ToByte(R):X2}{ToByte(G):X2}{ToByte(B):X2}{ToByte(A):X2}";

    /// <summary>
    /// 0.5 gives 127.5, which rounds to the even 128, written as 80.
    /// </summary>
    static int ToByte(float component) => (int)MathF.Round(Math.Clamp(component, 0f, 1f) * 255f);
}
