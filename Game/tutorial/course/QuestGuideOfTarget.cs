using System.Numerics;

namespace Plumefrolic;

/// <summary>An arrow on the ground from the player's aim to the correct one.</summary>
public sealed class QuestGuideOfTarget : Component
{
    const float HeadHalfSizeX = 2f;
    const float Width = 1.4f, HeadWidth = 4f, HeightAboveGround = 0.3f;

    /// <summary>The distance below which no arrow is shown.</summary>
    const float MinLength = 2f * HeadHalfSizeX;

    static readonly Color Tint = Color.Parse("FFE372").WithAlpha(0.9f);

    readonly QuadMesh arrow = new("GuideArrow");

    public Transform? TargetTransform { get; set; }

    /// <summary>The longest arrow, in metres.</summary>
    public float MaxSize { get; set; } = 10f;

    protected override void OnCreated() => arrow.AddRenderer(Object);

    protected override void OnLateFrame()
    {
        arrow.Clear();
        if (TargetTransform is { } target && Target.Instance is not null) DrawArrow(Target.AimPosition, target.Position);
        arrow.Show();
    }

    void DrawArrow(Vector3 from, Vector3 to)
    {
        float length = MathF.Min(MaxSize, CUtil.GetDistXZ(from, to));
        if (length < MinLength) return;
        Transform.Position = from;
        (Transform.Rotation, Transform.LocalScale) = (Quaternion.Identity, Vector3.One);
        Vector3 direction = BallMaths.UnitXZ(to - from);
        Vector3 side = Vector3.Cross(Vector3.UnitY, direction) * (HeadWidth / 2f);
        Vector3 neck = GetGroundOffset(from, direction * (length - 2f * HeadHalfSizeX)), tip = GetGroundOffset(from, direction * length);
        arrow.AddStrip(GetGroundOffset(from, direction), neck, Width, Tint.WithAlpha(0.2f), Tint);
        arrow.Add(neck - side, neck + side, tip, tip, Tint);
    }

    static Vector3 GetGroundOffset(Vector3 from, Vector3 offset) =>
        offset with { Y = Terrain.GetTerrainHeight(from + offset) - from.Y + HeightAboveGround };
}
