namespace Plumefrolic;

/// <summary>
/// Jumps to the end of the ball's flight. The button appears after a short delay, and disappears when little is left to skip.
/// </summary>
public sealed class UIShotSpeedButton : UIGameBase
{
    public SceneObject m_sButtonObject;

    float m_fTime;

    /// <summary>Each change restarts the delay.</summary>
    public override bool IsActive
    {
        get => base.IsActive;
        set
        {
            base.IsActive = value;
            m_sButtonObject.Active = false;
            m_fTime = 0f;
        }
    }

    protected override void OnFrame() => ShowSkipButton();

    public void ShowSkipButton()
    {
        if (Room.IsMatchRule || Golfer is not { } golfer || golfer.IsPutting() || CEngine.Instance is not { } engine) return;
        m_fTime += Clock.Delta;
        CPhysics physics = CPhysics.Instance;
        bool show = golfer.PlayerState == PLAYERSTATE.PS_SHOT && physics.m_bBallTraceEnd && m_fTime > engine.m_fShotSkipStartTime
            && physics.GetCurTime() < physics.m_fBallTraceTime - engine.m_fShotSkipPlayTime;
        if (show) m_sButtonObject.Active = true;
        else if (m_sButtonObject.Active) IsActive = false;
    }

    public void ShotSpeedButtonAction()
    {
        Golfer?.ShotSkipButtonAction();
        IsActive = false;
    }
}
