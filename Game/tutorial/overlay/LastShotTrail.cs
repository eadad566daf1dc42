namespace Plumefrolic;

/// <summary>The trail of a shot, which stays in the air for comparison with the next one.</summary>
public sealed class LastShotTrail
{
    SceneObject? trail;
    Mesh? mesh;

    public readonly record struct ShotData(CSimBall.ShotLengths Lengths, eCLUB_TYPE Club);

    /// <summary>The data of the shot; null if none was saved.</summary>
    public ShotData? Shot { get; private set; }

    public bool IsShown => trail is { ActiveInScene: true };

    /// <summary>Saves the last shot, without showing it yet.</summary>
    public void Save()
    {
        mesh = CSimBall.GetCurrentShotTrailMesh();
        Shot = CSimBall.GetDistance() is { } lengths ? new ShotData(lengths, CPhysics.Instance.m_CShotInfo.m_eShotClubType) : null;
        Hide();
    }

    /// <returns>False if no shot was saved.</returns>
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
