/*
 * Holds one shared, read-only scale, twice as large along Y.
 */
using System.Numerics;

namespace pv;

public static class boxColliderSize
{
    public static readonly Vector3 OriginalScale = new(1f, 2f, 1f);
}
