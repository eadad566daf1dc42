using System.Numerics;

namespace Plumefrolic;

/// <summary>Holds the cameras of a cutscene, knows their target, and can align them all with the line of play.</summary>
public sealed class CutSceneRoot : Component
{
    public bool m_TargetBall;
    public bool m_TargetPlayer;
    public bool m_TargetPet;

    /// <summary>The event that a camera sends when it has finished.</summary>
    const string NextCameraEvent = "TriggerNormal01";

    Quaternion m_kOrigin;

    protected override void OnCreated() => m_kOrigin = Transform.Rotation;

    protected override void OnEnabled() => MessageQueue.RegisterHandler(nameof(CutSceneRoot), this);

    protected override void OnDisabled() => MessageQueue.UnRegisterHandler(nameof(CutSceneRoot), this);

    public SceneObject? FindTarget()
    {
        CPlayer? golfer = CPlayerManager.CurPlayerInstance();
        return m_TargetBall ? golfer?.m_CBall?.Object : m_TargetPlayer ? golfer?.Object : m_TargetPet ? golfer?.m_CPet?.Object : null;
    }

    public void AdjustDir()
    {
        if (CPlayerManager.CurPlayerInstance() is not { } golfer) return;
        Transform.Position = golfer.m_sBallSourcePosition;
        Transform.Rotation = m_kOrigin * Turn.Look(ShotCamera.GetAimDirection(golfer));
    }

    /// <summary>
    /// "Active" shows or hides the whole scene; any other event triggers its animation. A scene without an animation switches to its next
    /// camera.
    /// </summary>
    public bool OnEvent(string id, MessageParam[] param)
    {
        if (id == NextCameraEvent && Object.Get<Animator>() is null) ShowNext();
        else if (id != "Active") Object.Get<Animator>()?.Parameters.Fire(id);
        else if (param is [{ m_ParamText: { } text }, ..] && bool.TryParse(text, out bool isVisible)) Object.Active = isVisible;
        return true;
    }

    void ShowNext()
    {
        for (int i = 0; i + 1 < Transform.ChildCount; i++)
        {
            if (!Transform.Child(i).Object.Active) continue;
            (Transform.Child(i).Object.Active, Transform.Child(i + 1).Object.Active) = (false, true);
            return;
        }
    }
}
