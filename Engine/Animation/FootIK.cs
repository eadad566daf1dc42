using System.Numerics;

namespace Engine;

/// <summary>The target of a foot of an animated body. It starts at the clip's own position; hip and knee bend to follow.</summary>
public sealed class FootIK
{
    readonly Transform thigh;
    readonly Transform? knee;
    readonly Transform calf;
    readonly Transform foot;

    internal FootIK(Transform thigh, Transform? knee, Transform calf, Transform foot, float heightAtRest)
    {
        (this.thigh, this.knee, this.calf, this.foot) = (thigh, knee, calf, foot);
        AnkleHeight = heightAtRest;
    }

    /// <summary>The ankle, in the world.</summary>
    public Vector3 Position { get; set; }

    public Quaternion Rotation { get; set; }

    /// <summary>0 for the clip's own position and rotation, 1 for the target.</summary>
    public float Weight { get; set; }

    /// <summary>Metres from the sole to the ankle.</summary>
    public float AnkleHeight { get; }

    internal void Reset()
    {
        Position = foot.Position;
        Rotation = foot.Rotation;
        Weight = 0f;
    }

    internal void Apply()
    {
        if (Weight <= 0f) return;
        Quaternion rotation = Quaternion.Slerp(foot.Rotation, Rotation, Weight);
        Bend(Vector3.Lerp(foot.Position, Position, Weight));
        foot.Rotation = rotation;
        // The knee joint bends half as far as the calf, which keeps the leg thick there.
        if (knee is not null) knee.LocalRotation = Quaternion.Slerp(Quaternion.Identity, calf.LocalRotation, 0.5f);
    }

    /// <summary>Bends hip and knee in the plane of the leg until its length fits, then swings it to the target.</summary>
    void Bend(Vector3 target)
    {
        (Vector3 hipPoint, Vector3 kneePoint, Vector3 anklePoint) = (thigh.Position, calf.Position, foot.Position);
        Vector3 axis = Vector3.Cross(anklePoint - hipPoint, kneePoint - hipPoint);
        if (axis.LengthSquared() < 1e-10f) axis = -thigh.Right; // a straight leg bends its knee forwards
        (float thighLength, float calfLength) = (Vector3.Distance(hipPoint, kneePoint), Vector3.Distance(kneePoint, anklePoint));
        float legLength = Math.Clamp(Vector3.Distance(hipPoint, target), MathF.Abs(thighLength - calfLength) * 1.001f,
            (thighLength + calfLength) * 0.999f);
        float hipAngle = AngleBetween(thighLength, legLength, calfLength) - Turn.Angle(anklePoint - hipPoint, kneePoint - hipPoint);
        float kneeAngle = AngleBetween(thighLength, calfLength, legLength) - Turn.Angle(hipPoint - kneePoint, anklePoint - kneePoint);
        thigh.Rotation = Turn.About(axis, hipAngle) * thigh.Rotation;
        calf.Rotation = Turn.About(axis, kneeAngle) * calf.Rotation;
        thigh.Rotation = Turn.Between(foot.Position - hipPoint, target - hipPoint) * thigh.Rotation;
    }

    /// <summary>Degrees between two sides of a triangle.</summary>
    static float AngleBetween(float a, float b, float opposite) =>
        MathF.Acos(Math.Clamp((a * a + b * b - opposite * opposite) / (2f * a * b), -1f, 1f)) * 180f / MathF.PI;
}
