using System.Numerics;

namespace Engine;

/// <summary>Lets touches through to what lies behind its object, where that shouldn't take them.</summary>
public interface ITouchFilter
{
    /// <param name="point">In the rectangle's own units.</param>
    /// <returns>False if nothing of the object may take the touch.</returns>
    bool Takes(Vector2 point);
}
