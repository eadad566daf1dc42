namespace Plumefrolic;

/// <summary>
/// Lets the golfer play on its own, and takes it back into the player's hands. The choice holds for the rounds to come, so whoever begins
/// one that way is told.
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

    public override void OnInitFinish(byte holeIndex) => isRoundStart |= holeIndex == 1;

    public void Refresh()
    {
        bool playing = Room.m_tMyPlayer.IsAutoPlaying;
        (m_sStart.Active, m_sStop.Active) = (!playing, playing);
    }

    /// <summary>A swing that has begun is finished by whoever began it.</summary>
    public void OnClickAutoPlay()
    {
        if (CPlayerManager.MyPlayerInstance() is not { } golfer) return;
        bool play = !golfer.IsAutoPlaying;
        if (play && golfer.m_playerPacketState is >= PLAYERSTATE.PS_POWER and <= PLAYERSTATE.PS_SHOTCALCULATE) return;
        if (play) TellWhoPlays();
        CPlayerActionManager.Instance.SendNotAction(golfer.mVexaID, play ? PLAYERACTION.STARTAUTOPLAY : PLAYERACTION.STOPAUTOPLAY);
    }

    static void TellWhoPlays() => UIWindowManager.Instance?.ShowInstancePopup("SINGLEMODE_112", closetime: 4f);
}
