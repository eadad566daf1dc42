/*
 * Derives edges, centre and hit tests from a corner and a size.
 */
using System.Numerics;

namespace Engine;

/// <summary>An axis-aligned rectangle. In the UI, y grows upwards.</summary>
public readonly record struct Area(float X, float Y, float Width, float Height)
{
    public float Right => X + Width;

    public float Top => Y + Height;

    public Vector2 Min => new(X, Y);

    public Vector2 Size => new(Width, Height);

    public Vector2 Center => new(X + Width / 2f, Y + Height / 2f);

    /// <summary>
    /// Right and top edges are outside, so an area that starts there doesn't share the border
    /// point.
    /// </summary>
    public bool Contains(Vector2 point) => point.X >= X && point.Y >= Y && point.X < Right && point.Y < Top;
}
