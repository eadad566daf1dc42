namespace Engine;

/// <summary>Widths along the four sides of a rectangle.</summary>
public readonly record struct Borders(float Left, float Top, float Right, float Bottom)
{
    public float Width => Left + Right;

    public float Height => Top + Bottom;

    public static Borders operator *(Borders borders, float factor) =>
        new(borders.Left * factor, borders.Top * factor, borders.Right * factor, borders.Bottom * factor);
}
