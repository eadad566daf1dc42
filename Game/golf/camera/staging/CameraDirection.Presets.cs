using System.Numerics;

namespace Plumefrolic;

/// <content>Shows the strike through the camera prepared for the chosen set. Without one the eye stays where the golfer aimed.</content>
public sealed partial class CameraDirection
{
    const string ImpactCameraName = "ImpactCamera";

    /// <summary>So much the eye looks below a ball that is high up: ground stays in the picture, and words stand above the ball.</summary>
    const float GroundShare = 0.03f;

    /// <summary>Seconds of the flight by which the eye leaves the golfer before the ball comes down.</summary>
    const float LandingLead = 1.5f;

    const float ShortestLook = 0.6f;

    /// <summary>A ball on its way is sought here, to know whether a tree hides it from the eye.</summary>
    static readonly Vector3 FirstFlight = new(0f, 2.5f, 14f);

    static readonly string[] IMPACTCAMERAFOLDERSTR = ["Normal", "Approach", "Putt", "Skill", "Perfect", "LookCharacter"];

    SceneObject? presets;
    PresetCamera? preset;
    bool presetShown;

    /// <summary>Whether the eye is led by a prepared camera now.</summary>
    public bool IsPresetShown => presetShown;

    void MakePresets()
    {
        const string Path = PathData.PREFAB_REST_PATH + ImpactCameraName;
        if (Assets.Exists<Template>(Path)) presets = Assets.Load<Template>(Path)?.Make(Transform);
    }

    /// <summary>A golfer may have a camera of its own; most are for all.</summary>
    PresetCamera? FindPreset(CPlayer golfer)
    {
        string set = m_eImpactCameraSet.ToString();
        string name = set[(set.IndexOf('_') + 1)..] + "Camera";
        string folder = IMPACTCAMERAFOLDERSTR[(int)m_eImpactCameraType];
        SceneObject? holder = presets?.Child($"{folder}/{golfer.mCharType}_{name}") ?? presets?.Child($"{folder}/{name}");
        return holder?.Get<PresetCamera>() is { } found && IsUsable(found, golfer) ? found : null;
    }

    CameraStand StandOf(PresetCamera camera, CPlayer golfer) => IsCourseSkillStaged
        ? courseSkillStand
        : new(camera.RidesOnBall ? m_sCurBallPos : golfer.m_sBallSourcePosition, AimDirection(golfer), golfer.m_bMirrorState ? -1f : 1f);

    /// <summary>Nothing may stand between the ball and the camera's way, nor between its end and the ball's first flight.</summary>
    bool IsUsable(PresetCamera camera, CPlayer golfer)
    {
        const float Step = 0.2f;
        if (!IsCourseSkillStaged) m_sCurBallPos = golfer.m_sBallSourcePosition;
        CameraStand stand = StandOf(camera, golfer);
        Vector3 shown = stand.Point(new Vector3(0f, 0.3f, 0f));
        for (float time = camera.Start; time < camera.End + Step; time += Step)
            if (!CameraStand.IsFree(shown, stand.Eye(camera.At(time).Place))) return false;
        return golfer.IsPutting() || CameraStand.IsFree(stand.Eye(camera.At(camera.End).Place), stand.Point(FirstFlight));
    }

    void BeginPreset(CPlayer golfer)
    {
        if (preset is null) return;
        presetShown = true;
        golfer.MakeOpaque();
        Eye.SeeCaddies(false); // they would stand before the eye
        Dissolve.Begin(CConst.CAMERA_FADE_TIME);
        ShowPreset(golfer);
    }

    /// <summary>The time by which the prepared cameras move.</summary>
    float StagedTime(CPlayer golfer) => IsCourseSkillStaged ? m_fPhysicsTime - m_fCourseSkillStartPhysicsTime : golfer.SecondsSinceStrike;

    void EndPreset()
    {
        Eye.SeeCaddies(true);
        presetShown = false;
        preset = null;
        CEffectManager.Instance?.Stop(INGAMEEFFECT.IGE_CAMERA_CHASING);
    }

    void ShowPreset(CPlayer golfer)
    {
        if (!presetShown || Eye.IsCeremony || preset is not { } camera) return;
        CameraStand stand = StandOf(camera, golfer);
        PresetView view = camera.At(StagedTime(golfer));
        Vector3 eye = stand.Eye(view.Place);
        Vector3 ball = BallMaths.Unit(m_sCurBallPos - eye);
        ball.Y -= Math.Clamp(ball.Y, 0f, GroundShare);
        MovePos(eye);
        LookAtPos(eye + Vector3.Lerp(BallMaths.Unit(stand.Point(view.Look) - eye), ball, view.Ball));
        Eye.SetFOV(view.FieldOfView);
    }

    /// <summary>Long shots are seen to the preset's end, unless the ball meets something before.</summary>
    bool IsPresetOver(CPlayer golfer)
    {
        float time = golfer.SecondsSinceStrike;
        if (time >= preset!.End || CPhysics.Instance.IsAfterFirstObjectBound()) return true;
        return time > ShortestLook && m_bKnowFirstTerrainBoundTime && m_fPhysicsTime > m_fFirstTerrainBoundTime - LandingLead;
    }
}
