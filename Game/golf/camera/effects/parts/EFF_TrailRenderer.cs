using System.Numerics;

namespace Plumefrolic;

/// <summary>A drifting trail: its points fall, are blown about and slow down, and it can be smoothed.</summary>
public sealed class EFF_TrailRenderer : Component
{
    const float MinSpeed = 0.00001f;

    /// <summary>
    /// The lifetime of a point, and the time during which new ones are added, in seconds; 0 for as long as the object exists.
    /// </summary>
    public float VertexLifeTime = 2f;
    public float TrailLifeTime = 2f;

    /// <summary>Metres between two points.</summary>
    public float MinVertexDistance = 0.01f;

    public float Gravity = 0.01f;

    /// <summary>In the object's own coordinates.</summary>
    public Vector3 Force;

    /// <summary>The share of the object's speed that a new point inherits.</summary>
    public float InheritVelocity;

    /// <summary>The share of its speed that a point loses in a second.</summary>
    public float Drag = 0.01f;

    // Turbulence: its size in metres, its speed and its strength

    public float Frequency = 1f;
    public float OffsetSpeed = 0.5f;
    public bool RandomTurbulenceOffset;
    public float Amplitude = 2f;
    public float TurbulenceStrength = 0.1f;

    /// <summary>
    /// The strength of these forces over the distance below, in metres; if that is negative, the strength is the same everywhere.
    /// </summary>
    public Curve VelocityByDistance = new(new Curve.Key(0f, 1f));
    public float AproximatedFlyDistance = -1f;

    public bool SmoothCurves;

    readonly List<Point> points = [];
    LineRenderer line = null!;
    Vector3 startPosition;
    Vector3 prevPosition;
    float currentLifeTime;
    float turbulenceRandomOffset;

    record struct Point(Vector3 Position, Vector3 Velocity, float Life);

    protected override void OnCreated() => line = Object.GetOrAdd<LineRenderer>();

    protected override void OnEnabled()
    {
        points.Clear();
        line.Points.Clear();
        currentLifeTime = 0f;
        startPosition = prevPosition = Transform.Position;
        points.Add(new Point(startPosition, Vector3.Zero, 0f));
        turbulenceRandomOffset = RandomTurbulenceOffset ? RandomSource.Shared.Range(0f, 10f) : 0f;
    }

    protected override void OnFrame()
    {
        float seconds = Clock.Delta;
        if (seconds <= 0f) return;
        AddPoints(seconds);
        Vector3 movement = Transform.Position - prevPosition;
        prevPosition = Transform.Position;
        for (int i = 0; i < points.Count; i++)
        {
            Point point = points[i];
            Vector3 velocity = point.Velocity + Push(point.Position) * seconds;
            if (i == points.Count - 1) velocity += movement * InheritVelocity;
            velocity -= velocity * (Drag * seconds);
            if (velocity.LengthSquared() < MinSpeed * MinSpeed) velocity = Vector3.Zero;
            points[i] = new Point(point.Position + velocity * seconds, velocity, i > 0 ? point.Life - seconds : point.Life);
        }
        int lastExpired = points.FindLastIndex(static point => point.Life <= 0f);
        if (lastExpired == points.Count - 1 && lastExpired > 0) points.Clear();
        else if (lastExpired > 0) points.RemoveRange(0, lastExpired);
        Draw();
    }

    void AddPoints(float seconds)
    {
        if (points.Count == 0 || TrailLifeTime > 0.0001f && currentLifeTime > TrailLifeTime) return;
        currentLifeTime += seconds;
        Point last = points[^1];
        Vector3 offset = Transform.Position - last.Position;
        int steps = (int)(offset.Length() / MinVertexDistance);
        for (int i = 1; i < steps; i++)
        {
            float fraction = (float)i / steps;
            points.Add(new Point(last.Position + offset * fraction, Vector3.Zero, float.Lerp(last.Life, VertexLifeTime, fraction)));
        }
    }

    /// <summary>The acceleration at a place, in metres per second squared.</summary>
    Vector3 Push(Vector3 point)
    {
        Vector3 acceleration = -Vector3.UnitY * Gravity + Transform.ToWorldDirection(Force);
        if (TurbulenceStrength > 0.000001f)
        {
            Vector3 noisePosition = point / Frequency - new Vector3((Clock.Time + turbulenceRandomOffset) * OffsetSpeed);
            var noise = new Vector3(Noise.Value(noisePosition.Z, noisePosition.Y), Noise.Value(noisePosition.X, noisePosition.Z),
                Noise.Value(noisePosition.Y, noisePosition.X));
            acceleration += (noise * 2f - Vector3.One) * (TurbulenceStrength * Amplitude / 10f);
        }
        if (AproximatedFlyDistance > 0.01f)
            acceleration *= VelocityByDistance.At(Math.Clamp(Vector3.Distance(point, startPosition) / AproximatedFlyDistance, 0f, 1f));
        return acceleration;
    }

    void Draw()
    {
        const int Steps = 4;
        line.Points.Clear();
        for (int i = 0; i < points.Count; i++)
        {
            line.Points.Add(points[i].Position);
            for (int step = 1; SmoothCurves && points.Count > 2 && i + 1 < points.Count && step < Steps; step++)
                line.Points.Add(GetCurvePoint(i, step / (float)Steps));
        }
    }

    /// <summary>A point between two others, on a smooth curve through their neighbours.</summary>
    Vector3 GetCurvePoint(int from, float fraction)
    {
        (Vector3 a, Vector3 b) = (points[from].Position, points[from + 1].Position);
        float tangentLength = Vector3.Distance(a, b) * 0.5f;
        Vector3 startTangent = from == 0 ? (b - a) * 0.5f : BallMaths.Unit(b - points[from - 1].Position) * tangentLength;
        Vector3 endTangent = from + 2 == points.Count ? (b - a) * 0.5f : BallMaths.Unit(points[from + 2].Position - a) * tangentLength;
        float rest = 1f - fraction;
        return a * (rest * rest * rest) + (a + startTangent) * (3f * rest * rest * fraction)
            + (b - endTangent) * (3f * rest * fraction * fraction) + b * (fraction * fraction * fraction);
    }
}
