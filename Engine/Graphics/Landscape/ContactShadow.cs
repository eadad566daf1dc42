using System.Numerics;

namespace Engine;

/// <summary>A soft dark spot on the ground below an object, which shows where the object stands in any light.</summary>
public sealed class ContactShadow : Component
{
    /// <summary>The ground shader draws this many spots, the nearest ones.</summary>
    internal const int MaxShadows = 8;

    /// <summary>The visible extent of a spot, as a multiple of its radius.</summary>
    const float VisibleExtent = 1.6f;

    static readonly List<ContactShadow> EnabledShadows = [];

    public float Radius { get; set; } = 0.4f;

    /// <summary>How much of the light the middle takes away.</summary>
    public float Strength { get; set; } = 0.38f;

    protected override void OnEnabled() => EnabledShadows.Add(this);

    protected override void OnDisabled() => EnabledShadows.Remove(this);

    /// <summary>Whether any of them lies in the area, or partly so.</summary>
    internal static bool IsAnyIn(Area area)
    {
        foreach (ContactShadow shadow in EnabledShadows)
        {
            Vector3 point = shadow.Transform.Position;
            float x = point.X - Math.Clamp(point.X, area.X, area.Right), z = point.Z - Math.Clamp(point.Z, area.Y, area.Top);
            if (x * x + z * z < VisibleExtent * VisibleExtent * shadow.Radius * shadow.Radius) return true;
        }
        return false;
    }

    /// <summary>
    /// Writes x, z, 1 / radius and strength of the nearest spots; unused entries have no strength. Returns a circle around all of them: x,
    /// z and the squared radius.
    /// </summary>
    internal static Vector4 FillNearest(Span<Vector4> spots, Vector3 eye)
    {
        Span<float> distances = stackalloc float[spots.Length];
        distances.Fill(float.MaxValue);
        spots.Clear();
        foreach (ContactShadow shadow in EnabledShadows)
        {
            Vector3 point = shadow.Transform.Position;
            float distance = Vector3.DistanceSquared(point, eye);
            int slot = 0;
            for (int i = 1; i < spots.Length; i++)
                if (distances[i] > distances[slot]) slot = i;
            if (distance >= distances[slot]) continue;
            distances[slot] = distance;
            spots[slot] = new Vector4(point.X, point.Z, 1f / shadow.Radius, shadow.Strength);
        }
        return CircleAround(spots);
    }

    static Vector4 CircleAround(ReadOnlySpan<Vector4> spots)
    {
        Vector2 center = Vector2.Zero;
        int count = 0;
        foreach (Vector4 spot in spots)
        {
            if (spot.W <= 0f) continue;
            center += new Vector2(spot.X, spot.Y);
            count++;
        }
        if (count == 0) return Vector4.Zero;
        center /= count;
        float radius = 0f;
        foreach (Vector4 spot in spots)
            if (spot.W > 0f) radius = MathF.Max(radius, Vector2.Distance(center, new Vector2(spot.X, spot.Y)) + VisibleExtent / spot.Z);
        return new Vector4(center, radius * radius, 0f);
    }
}
