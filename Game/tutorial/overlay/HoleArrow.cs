using System.Numerics;

namespace Plumefrolic;

/// <summary>An arrow on the ground, from the ball towards the hole.</summary>
public sealed class HoleArrow
{
    const float Length = 9f, Width = 0.9f, HeadLength = 2.2f, HeightAboveGround = 0.1f;

    static readonly Color Tint = Color.Parse("FFE372").WithAlpha(0.85f);

    SceneObject? arrow;

    public void Show()
    {
        if (CPlayerManager.CurPlayerInstance() is not { } golfer) return;
        arrow?.Destroy();
        arrow = new SceneObject("direction guide clone");
        var mesh = new QuadMesh("HoleArrow");
        mesh.AddRenderer(arrow);
        CTerrain terrain = CTerrain.Instance;
        Vector3 ball = golfer.GetBallPos();
        Vector3 direction = BallMaths.UnitXZ(terrain.GetHolePos() - ball);
        Vector3 side = Vector3.Cross(Vector3.UnitY, direction);
        Vector3 from = GetGroundPoint(1f), neck = GetGroundPoint(Length - HeadLength), tip = GetGroundPoint(Length);
        mesh.AddStrip(from, neck, Width, Tint.WithAlpha(0f), Tint);
        mesh.Add(neck - side * Width, neck + side * Width, tip, tip, Tint);
        mesh.Show();

        Vector3 GetGroundPoint(float metres) =>
            terrain.GetTerrainHeightPosition(ball + direction * metres) + Vector3.UnitY * HeightAboveGround;
    }

    public void Hide() => arrow?.Active = false;
}
