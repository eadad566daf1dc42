namespace Plumefrolic;

/// <content>Pauses the golfer's clock while somebody talks to the player.</content>
public partial class CPlayer
{
    bool m_bTutorialPauseState;

    public void SetTutorialPauseState(bool pauseState)
    {
        if (m_bTutorialPauseState && !pauseState) TurnTime.ResumeTurnTime();
        m_bTutorialPauseState = pauseState;
        Hud?.UIGameBaseActive(!pauseState, typeof(UITerrainInput));
    }

    /// <summary>Starts a conversation before the first shot of a hole. The golfer listens at its ball.</summary>
    public void StartDrama()
    {
        RoundCamera.EndCeremony();
        RoundCamera.ChangeState(nameof(FixedCamera));
        PlayStandAnimation(crossfade: false);
        SetTutorialPauseState(true);
    }

    public void EndDrama()
    {
        SetTutorialPauseState(false);
        StartHole();
    }
}
