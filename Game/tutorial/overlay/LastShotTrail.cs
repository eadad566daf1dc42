namespace Plumefrolic;

/// <summary>The way of a shot that stays in the air, to be compared with the next.</summary>
public sealed class LastShotTrail
{
    SceneObject? trail;
    Mesh? mesh;

    public readonly record struct Told(CSimBall.ShotLengths Lengths, eCLUB_TYPE Club);

    /// <summary>What there is to tell of it; null if none has been kept.</summary>
    public Told? Shot { get; private set; }

    public bool IsShown => trail is { ActiveInScene: true };

    /// <summary>Keeps the shot that was played last. It isn't seen yet.</summary>
    public void Keep()
    {
        mesh = CSimBall.GetCurrentShotTrailMesh();
        Shot = CSimBall.GetDistance() is { } lengths ? new Told(lengths, CPhysics.Instance.m_CShotInfo.m_eShotClubType) : null;
        Hide();
    }

    /// <returns>False if there is none.</returns>
    public bool Show()
    {
        if (mesh is null) return false;
        if (trail == null)
        {
            trail = new SceneObject("trail mesh Object");
            MeshRenderer renderer = trail!.Add<MeshRenderer>();
            renderer.CastsShadow = false;
            renderer.Materials = [new Material("Plain") { Blend = Blend.Alpha, TwoSided = true }];
        }
        trail!.Get<MeshRenderer>()!.Mesh = mesh;
        trail.Active = true;
        return true;
    }

    public void Hide()
    {
        trail?.Active = false;
        Quests.HideShotInfo();
    }
}
