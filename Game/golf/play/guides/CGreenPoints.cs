using System.Numerics;

namespace Plumefrolic;

/// <summary>Covers the green with dots whose colours show their height relative to the cup, for a golfer who looks down on it.</summary>
public sealed class CGreenPoints : SingletonMono<CGreenPoints>
{
    const int HalfSide = 45;
    const float DotHeight = 0.04f;

    /// <summary>The distance in metres from which dots merge, and therefore become more transparent.</summary>
    const float MergeDistance = 120f;
    const float MinDotAlpha = 0.4f;

    readonly List<Vector3> dots = [];
    readonly QuadMesh mesh = new("GreenPoints");
    MeshRenderer renderer = null!;
    (float Distance, float CupHeight) lastView;

    protected override void OnCreated()
    {
        m_DontDestroy = false;
        base.OnCreated();
        renderer = mesh.AddRenderer(Object, isRaised: true);
        renderer.Enabled = false;
    }

    /// <summary>Measures the green of the hole.</summary>
    public void InitHole()
    {
        CTerrain terrain = CTerrain.Instance;
        Vector3 center = terrain.GetHoleCenterPos();
        dots.Clear();
        for (int x = -HalfSide; x < HalfSide; x++)
            for (int z = -HalfSide; z < HalfSide; z++)
            {
                Vector3 point = terrain.GetTerrainHeightPosition(center + new Vector3(x, 0f, z));
                if (!terrain.GetTerrainInfo(point, out float height, out _, out eTERRAIN_TYPE lie, out _) || lie != eTERRAIN_TYPE.GREEN)
                    continue;
                dots.Add(point with { Y = height });
            }
        lastView = default;
    }

    protected override void OnLateFrame()
    {
        renderer.Enabled = RoundCamera.IsQuarterViewCam
            && CPlayerManager.CurPlayerInstance() is { PlayerState: PLAYERSTATE.PS_AIM } golfer && golfer.PuttGuides.IsGreenPointsOn();
        if (renderer.Enabled) Refresh(Terrain.GetHolePos());
    }

    /// <summary>
    /// Enlarges the dots with the camera's distance, so that they can always be distinguished. On a green with several cups, the next shot
    /// may be played to another one.
    /// </summary>
    void Refresh(Vector3 cup)
    {
        float distance = Vector3.Distance(RoundCamera.m_sCurPos, cup);
        if (MathF.Abs(distance - lastView.Distance) <= 1f && cup.Y == lastView.CupHeight) return;
        lastView = (distance, cup.Y);
        float half = MathF.Min(distance * 0.01f + 0.3f, 2f) * 0.25f;
        float alpha = Math.Clamp(MergeDistance / distance, MinDotAlpha, 1f);
        (Vector3 forward, Vector3 right) = (new Vector3(0f, 0f, half), new Vector3(half, 0f, 0f));
        mesh.Clear();
        foreach (Vector3 dot in dots)
        {
            Color tint = CUtil.GetGreenPointHeightColor(dot.Y, cup.Y, GameEngine.m_fGreenHeightScale);
            Vector3 point = dot + Vector3.UnitY * DotHeight;
            mesh.Add(point + forward, point + right, point - forward, point - right, tint.WithAlpha(alpha));
        }
        mesh.Show();
    }
}
