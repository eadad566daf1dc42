using System.Numerics;

namespace Plumefrolic;

/// <summary>Covers the green with dots, coloured by their height against the cup, for a golfer who looks down on it.</summary>
public sealed class CGreenPoints : SingletonMono<CGreenPoints>
{
    const int HalfSide = 45;
    const float AboveGround = 0.04f;

    /// <summary>Pure colours would outshine the course.</summary>
    const float Softness = 0.35f;

    readonly List<(Vector3 Place, Rgba Color)> dots = [];
    readonly QuadMesh mesh = new("GreenPoints");
    MeshRenderer look = null!;
    float builtFor;

    protected override void OnCreated()
    {
        m_DontDestroy = false;
        base.OnCreated();
        look = mesh.ShowOn(Object);
        look.Enabled = false;
    }

    /// <summary>Measures the green of the hole.</summary>
    public void InitHole()
    {
        CTerrain terrain = CTerrain.Instance;
        float level = terrain.GetHolePos().Y;
        Vector3 center = terrain.GetHoleCenterPos();
        dots.Clear();
        for (int x = -HalfSide; x < HalfSide; x++)
            for (int z = -HalfSide; z < HalfSide; z++)
            {
                Vector3 place = terrain.GetTerrainHeightPosition(center + new Vector3(x, 0f, z));
                if (!terrain.GetTerrainInfo(place, out float height, out _, out eTERRAIN_TYPE lie, out _) || lie != eTERRAIN_TYPE.GREEN) continue;
                Color tint = CUtil.GetGreenPointHeightColor(height, level, CEngine.Instance!.m_fGreenHeightScale);
                dots.Add((place with { Y = height + AboveGround }, Color.Lerp(tint, Color.White, Softness)));
            }
        builtFor = 0f;
    }

    protected override void OnLateFrame()
    {
        look.Enabled = Eye.IsQuarterViewCam
            && CPlayerManager.CurPlayerInstance() is { PlayerState: PLAYERSTATE.PS_AIM } golfer && golfer.IsGreenPointsOn();
        if (look.Enabled) Refresh(Vector3.Distance(Eye.m_sCurPos, CTerrain.Instance.GetHolePos()));
    }

    /// <summary>Dots grow with the distance of the eye, so that they can be told apart from everywhere.</summary>
    void Refresh(float distance)
    {
        if (MathF.Abs(distance - builtFor) <= 1f) return;
        builtFor = distance;
        float half = MathF.Min(distance * 0.01f + 0.3f, 2f) * 0.25f;
        mesh.Clear();
        foreach ((Vector3 place, Rgba color) in dots)
            mesh.Add(place + new Vector3(0f, 0f, half), place + new Vector3(half, 0f, 0f), place - new Vector3(0f, 0f, half), place - new Vector3(half, 0f, 0f), color);
        mesh.Show();
    }
}
