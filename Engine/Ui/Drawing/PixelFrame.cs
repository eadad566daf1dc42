using System.Numerics;

namespace Engine;

/// <summary>
/// A rectangle of the UI as its pictures see it: its size in the pixels they are drawn at, its top left corner on the screen and the
/// steps from one of those pixels to the next. Where nothing is turned or in motion, picture pixels are screen pixels.
/// </summary>
readonly record struct PixelFrame(Vector2 Corner, Vector2 Across, Vector2 Down, float Width, float Height, float Scale)
{
    public Vector2 GetPoint(float x, float y) => Corner + Across * x + Down * y;
}
