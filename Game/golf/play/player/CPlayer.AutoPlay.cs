namespace Plumefrolic;

/// <content>Golfers that play automatically.</content>
public partial class CPlayer
{
    CAutoPlayer? m_AutoPlayer;

    public CAutoPlayer AutoPlayer => m_AutoPlayer ??= Object.GetOrAdd<CAutoPlayer>();

    public bool IsAutoPlaying => GetNetPlayer()?.IsAutoPlaying == true;

    /// <summary>
    /// Whether the local player aims and swings. Other players' golfers, and one that plays automatically, ignore the player's input.
    /// </summary>
    public bool IsPlayerControlled => m_bMyPlayer && !IsAutoPlaying;

    /// <summary>
    /// Whether the player chooses club and aim. In the first tutorial both are fixed, so that stopping the gauge is enough.
    /// </summary>
    public bool CanAim => IsPlayerControlled && !Room.IsBuiltInTutorialMode;

    /// <summary>
    /// Whether this device computes the golfer's shots: always for the player's own golfer, and sometimes for the computer's.
    /// </summary>
    public bool IsPlayedHere => m_bMyPlayer || Room.Host.ComputesShotsOf(this);

    /// <summary>Called when automatic play starts or stops. It activates other abilities, and ends tutorials.</summary>
    public void OnAutoPlayChanged()
    {
        if (m_bMyPlayer && IsAutoPlaying) EndTutorialControl();
        if (PlayerState <= PLAYERSTATE.PS_ACCURACY) ApplyAddress(Address);
    }

    /// <summary>Ends the tutorial's control of the gauge, which another golfer may need next.</summary>
    static void EndTutorialControl()
    {
        Quests.StopTutorial();
        CGauge.Instance.BGaugePerfectStop = false;
    }
}
