using System.Numerics;

namespace Plumefrolic;

/// <summary>Covers the green with dots, coloured by their height against the cup, for a golfer who looks down on it.</summary>
public sealed class CGreenPoints : SingletonMono<CGreenPoints>
{
    const int HalfSide = 45;
    const float AboveGround = 0.04f;

    /// <summary>In metres. From farther on dots run together: what they lie on is to be seen through them.</summary>
    const float Joined = 120f;
    const float FaintestDot = 0.4f;

    readonly List<Vector3> dots = [];
    readonly QuadMesh mesh = new("GreenPoints");
    MeshRenderer look = null!;
    (float Distance, float Level) builtFor;

    protected override void OnCreated()
    {
        m_DontDestroy = false;
        base.OnCreated();
        look = mesh.ShowOn(Object, raised: true);
        look.Enabled = false;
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
                Vector3 place = terrain.GetTerrainHeightPosition(center + new Vector3(x, 0f, z));
                if (!terrain.GetTerrainInfo(place, out float height, out _, out eTERRAIN_TYPE lie, out _) || lie != eTERRAIN_TYPE.GREEN)
                    continue;
                dots.Add(place with { Y = height });
            }
        builtFor = default;
    }

    protected override void OnLateFrame()
    {
        look.Enabled = Eye.IsQuarterViewCam
            && CPlayerManager.CurPlayerInstance() is { PlayerState: PLAYERSTATE.PS_AIM } golfer && golfer.Green.IsGreenPointsOn();
        if (look.Enabled) Refresh(CTerrain.Instance.GetHolePos());
    }

    /// <summary>
    /// Dots grow with the distance of the eye, so that they can be told apart from everywhere. Of several cups, the next shot may go to
    /// another.
    /// </summary>
    void Refresh(Vector3 cup)
    {
        float distance = Vector3.Distance(Eye.m_sCurPos, cup);
        if (MathF.Abs(distance - builtFor.Distance) <= 1f && cup.Y == builtFor.Level) return;
        builtFor = (distance, cup.Y);
        float half = MathF.Min(distance * 0.01f + 0.3f, 2f) * 0.25f;
        float clearness = Math.Clamp(Joined / distance, FaintestDot, 1f);
        (Vector3 ahead, Vector3 aside) = (new Vector3(0f, 0f, half), new Vector3(half, 0f, 0f));
        mesh.Clear();
        foreach (Vector3 dot in dots)
        {
            Color tint = CUtil.GetGreenPointHeightColor(dot.Y, cup.Y, CEngine.Instance!.m_fGreenHeightScale);
            Vector3 place = dot + Vector3.UnitY * AboveGround;
            mesh.Add(place + ahead, place + aside, place - ahead, place - aside, tint.WithAlpha(clearness));
        }
        mesh.Show();
    }
}
