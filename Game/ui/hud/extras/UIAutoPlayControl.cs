namespace Plumefrolic;

/// <summary>
/// Lets the golfer play on its own, and takes it back into the player's hands. The choice holds for the rounds to come, so a player who
/// begins one that way is told.
/// </summary>
public sealed class UIAutoPlayControl : UIGameBase
{
    public SceneObject m_sStart;
    public SceneObject m_sStop;

    bool isRoundStart;

    /// <summary>An opponent's golfer can't be taken over.</summary>
    public override bool IsActive
    {
        get => base.IsActive;
        set
        {
            base.IsActive = value && Room.IsAutoPlayAble && Golfer is { m_bMyPlayer: true };
            if (!IsActive) return;
            Refresh();
            if (isRoundStart && Room.m_tMyPlayer.IsAutoPlaying) TellWhoPlays();
            isRoundStart = false;
        }
    }

    /// <summary>What a player chose for games that are won already doesn't hold for the next one.</summary>
    public override void OnInitFinish(byte holeIndex)
    {
        isRoundStart |= holeIndex == 1;
        if (Room is { IsSingleGameEventMode: true, IsAutoPlayAble: false }) Room.IsAutoPlayMode = false;
    }

    /// <summary>It plays, or will from the next stroke on.</summary>
    static bool IsWanted => Room.m_tMyPlayer.IsAutoPlaying || Room.IsAutoPlayMode;

    public void Refresh()
    {
        bool playing = IsWanted;
        (m_sStart.Active, m_sStop.Active) = (!playing, playing);
    }

    /// <summary>The golfer takes over only when no stroke is under way.</summary>
    public void OnClickAutoPlay()
    {
        if (CPlayerManager.MyPlayerInstance() is not { } golfer) return;
        bool isPlayed = golfer.PlayerState == PLAYERSTATE.PS_CRUSH
            || golfer.m_playerPacketState is >= PLAYERSTATE.PS_POWER and <= PLAYERSTATE.PS_SHOTCALCULATE;
        if (!IsWanted && isPlayed) return;
        if (!IsWanted) TellWhoPlays();
        CPlayerActionManager.Instance.SendNotAction(golfer.mVexaID, IsWanted ? PLAYERACTION.STOPAUTOPLAY : PLAYERACTION.STARTAUTOPLAY);
    }

    static void TellWhoPlays() => UIWindowManager.Instance?.ShowInstancePopup("SINGLEMODE_112", closetime: 4f);
}
