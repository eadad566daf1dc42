using System.Numerics;

namespace Plumefrolic;

/// <summary>An arrow on the ground from the player's aim to the correct one.</summary>
public sealed class QuestGuideOfTarget : Component
{
    const float HeadHalfSizeX = 2f;
    const float Width = 1.4f, HeadWidth = 4f, AboveGround = 0.3f;

    /// <summary>The distance below which no arrow is shown.</summary>
    const float MinLength = 2f * HeadHalfSizeX;

    static readonly Color Tint = Color.Parse("FFE372").WithAlpha(0.9f);

    readonly QuadMesh arrow = new("GuideArrow");

    public Transform? TargetTransform { get; set; }

    /// <summary>The longest arrow, in metres.</summary>
    public float MaxSize { get; set; } = 10f;

    protected override void OnCreated() => arrow.ShowOn(Object);

    protected override void OnLateFrame()
    {
        arrow.Clear();
        if (TargetTransform is { } target && Target.Instance is not null) Lay(Target.AimPosition, target.Position);
        arrow.Show();
    }

    void Lay(Vector3 from, Vector3 to)
    {
        float length = MathF.Min(MaxSize, CUtil.GetDistXZ(from, to));
        if (length < MinLength) return;
        Transform.Position = from;
        (Transform.Rotation, Transform.LocalScale) = (Quaternion.Identity, Vector3.One);
        Vector3 way = BallMaths.UnitXZ(to - from);
        Vector3 side = Vector3.Cross(Vector3.UnitY, way) * (HeadWidth / 2f);
        Vector3 neck = OnGround(from, way * (length - 2f * HeadHalfSizeX)), tip = OnGround(from, way * length);
        arrow.AddStrip(OnGround(from, way), neck, Width, Tint.WithAlpha(0.2f), Tint);
        arrow.Add(neck - side, neck + side, tip, tip, Tint);
    }

    static Vector3 OnGround(Vector3 from, Vector3 way) =>
        way with { Y = CTerrain.Instance.GetTerrainHeight(from + way) - from.Y + AboveGround };
}
