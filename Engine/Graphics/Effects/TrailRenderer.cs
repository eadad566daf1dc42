using System.Numerics;

namespace Engine;

/// <summary>A band that a moving object leaves behind.</summary>
public sealed class TrailRenderer() : RibbonRenderer(initialCapacity: InitialCapacity)
{
    /// <summary>A ball's flight of five seconds.</summary>
    const int InitialCapacity = 300;

    Vector3[] points = new Vector3[InitialCapacity];
    float[] birthTimes = new float[InitialCapacity];
    int count;

    /// <summary>Seconds until a piece of the trail is gone.</summary>
    public float Lifetime { get; set; } = 0.5f;

    /// <summary>The distance that the object must move before the trail grows by a piece.</summary>
    public float Spacing { get; set; } = 0.05f;

    /// <summary>Whether the trail grows; what is there fades in any case.</summary>
    public bool Emitting { get; set; } = true;

    public int Count => count;

    /// <summary>The newest point comes first, at the object's position.</summary>
    private protected override ReadOnlySpan<Vector3> Line => points.AsSpan(0, count);

    protected override void OnDisabled()
    {
        base.OnDisabled();
        Clear();
    }

    public void Clear() => count = 0;

    protected override void OnLateFrame()
    {
        while (count > 0 && Clock.Time - birthTimes[count - 1] > Lifetime) count--;
        if (!Emitting) return;
        Vector3 point = Transform.Position;
        if (count < 2 || Vector3.Distance(points[1], point) >= Spacing) Insert();
        (points[0], birthTimes[0]) = (point, Clock.Time);
    }

    /// <summary>Makes room for a new first point.</summary>
    void Insert()
    {
        if (count == points.Length)
        {
            Array.Resize(ref points, count * 2);
            Array.Resize(ref birthTimes, count * 2);
        }
        Array.Copy(points, 0, points, 1, count);
        Array.Copy(birthTimes, 0, birthTimes, 1, count);
        count++;
    }
}
