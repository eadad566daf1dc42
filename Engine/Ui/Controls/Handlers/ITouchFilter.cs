using System.Numerics;

namespace Engine;

/// <summary>Limits the touches that an object takes. All others reach what lies behind it.</summary>
public interface ITouchFilter
{
    /// <param name="point">In the rectangle's own units.</param>
    /// <returns>False if nothing of the object may take the touch.</returns>
    bool AcceptsTouch(Vector2 point);
}
