using System.Collections;
using System.Numerics;

namespace Plumefrolic;

/// <summary>
/// The light arcs of good swings, one for each type of hit and club. One golfer has different proportions, and therefore its own arcs.
/// </summary>
public sealed class SwingTrailEffect : SingletonMono<SwingTrailEffect>
{
    public SceneObject m_sPerfectDriverObject;
    public SceneObject m_sPerfectIronObject;
    public SceneObject m_sNiceDriverObject;
    public SceneObject m_sNiceIronObject;
    public SceneObject m_sPerfectDriverObject_D06;
    public SceneObject m_sPerfectIronObject_D06;
    public SceneObject m_sNiceDriverObject_D06;
    public SceneObject m_sNiceIronObject_D06;

    /// <summary>Seconds of the downswing before the arc appears.</summary>
    public float DELAY;

    /// <summary>The distance in metres between toes and ball that the arcs are designed for. They are scaled with the golfer.</summary>
    public float Stance = 0.67f;

    SceneObject? m_sCurEffectObject;
    Routine? delayedStart;

    public static void Create()
    {
        if (ResourceLoader.LoadPrefab(PathData.PREFAB_REST_PATH + nameof(SwingTrailEffect)) is { } template) template.Create();
    }

    protected override void OnCreated()
    {
        m_DontDestroy = false;
        base.OnCreated();
    }

    /// <summary>Shows the arc of the golfer's club when that comes down.</summary>
    public void Enable(CPlayer golfer, eIMPACT_ZONE impactZone)
    {
        Disable();
        Transform.Position = golfer.Transform.Position;
        Transform.Rotation = golfer.Transform.Rotation;
        float size = GolferStance.Instance.GetBallPosition(golfer.mCharType, eCLUB_GROUP.CG_DRIVER).Z / Stance;
        Transform.LocalScale = new Vector3(golfer.m_bMirrorState ? -size : size, size, size);
        m_sCurEffectObject =
            Choose(golfer.mCharType == eCHAR_TYPE.D06, impactZone == eIMPACT_ZONE.PERFECT, golfer.m_eClubGroup == eCLUB_GROUP.CG_IRON);
        m_sCurEffectObject.Transform.LocalRotation = Turn.FromEuler(-golfer.Feet.m_fTarWeistRot, 0f, 0f);
        delayedStart = StartRoutine(PlaySwing());
    }

    public void Disable()
    {
        delayedStart?.Stop();
        m_sCurEffectObject?.Active = false;
    }

    SceneObject Choose(bool isD06, bool isPerfect, bool isIron) => (isD06, isPerfect, isIron) switch
    {
        (false, true, false) => m_sPerfectDriverObject,
        (false, true, true) => m_sPerfectIronObject,
        (false, false, false) => m_sNiceDriverObject,
        (false, false, true) => m_sNiceIronObject,
        (true, true, false) => m_sPerfectDriverObject_D06,
        (true, true, true) => m_sPerfectIronObject_D06,
        (true, false, false) => m_sNiceDriverObject_D06,
        (true, false, true) => m_sNiceIronObject_D06,
    };

    IEnumerator PlaySwing()
    {
        yield return Wait.Seconds(DELAY);
        m_sCurEffectObject?.Active = true;
    }
}
