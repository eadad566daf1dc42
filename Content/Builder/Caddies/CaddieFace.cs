using SkiaSharp;

namespace Plumefrolic.Content;

/// <summary>What is painted on the front of a caddie's head. All sizes are metres.</summary>
sealed record CaddieFace
{
    /// <summary>The height of the picture's middle above the ground, and its size.</summary>
    public float CenterHeight { get; set; } = 0.26f;

    public float Width { get; set; } = 0.14f;

    public float Height { get; set; } = 0.11f;

    /// <summary>Distance from the middle of the face to each eye, and the eyes' height above it.</summary>
    public float EyeOffset { get; set; } = 0.03f;

    public float EyeRise { get; set; } = 0.006f;

    public float EyeWidth { get; set; } = 0.010f;

    public float EyeHeight { get; set; } = 0.015f;

    /// <summary>How much white there is around the iris, as a fraction of the eye.</summary>
    public float WhiteFraction { get; set; }

    public SKColor Iris { get; set; } = new(0x2E, 0x22, 0x30);

    public SKColor Cheeks { get; set; } = SKColor.Empty;

    /// <summary>Distance below the middle of the face; 0 for a beak, which needs no mouth.</summary>
    public float MouthDrop { get; set; } = 0.02f;

    public float MouthWidth { get; set; } = 0.012f;
}
