namespace Plumefrolic;

/// <content>Golfers that nobody touches.</content>
public partial class CPlayer
{
    CAutoPlayer? m_AutoPlayer;

    public CAutoPlayer AutoPlayer => m_AutoPlayer ??= Object.GetOrAdd<CAutoPlayer>();

    public bool IsAutoPlaying => GetNetPlayer()?.IsAutoPlaying == true;

    /// <summary>
    /// Whether the player of this device aims and swings. Others' golfers, and one that plays on its own, aren't to be disturbed.
    /// </summary>
    public bool IsInHand => m_bMyPlayer && !IsAutoPlaying;

    /// <summary>
    /// Whether the player chooses club and aim. On the first hole of all they are given: a well-stopped gauge is enough there.
    /// </summary>
    public bool MayAim => IsInHand && !Room.IsBuiltInTutorialMode;

    /// <summary>
    /// Whether this device finds out what becomes of the golfer's shots: those of the own one, and maybe of the computer's.
    /// </summary>
    public bool IsPlayedHere => m_bMyPlayer || Room.Host.PlaysFor(this);

    /// <summary>The golfer begins or stops to play on its own: other abilities work then, and there is nobody to be taught.</summary>
    public void FollowAutoPlay()
    {
        if (m_bMyPlayer && IsAutoPlaying) LeaveGuide();
        if (PlayerState <= PLAYERSTATE.PS_ACCURACY) Take(Address);
    }

    /// <summary>The gauge no longer waits for a player who is being taught: it may be another golfer's next.</summary>
    static void LeaveGuide()
    {
        Quests.StopTutorial();
        CGauge.Instance.BGaugePerfectStop = false;
    }
}
