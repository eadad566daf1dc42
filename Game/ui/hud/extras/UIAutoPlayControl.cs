namespace Plumefrolic;

/// <summary>
/// Turns automatic play on and off. The setting also applies to later rounds, so the player is informed if a round starts that way.
/// </summary>
public sealed class UIAutoPlayControl : UIGameBase
{
    public SceneObject m_sStart;
    public SceneObject m_sStop;

    bool isRoundStart;

    /// <summary>Only available for the player's own golfer.</summary>
    public override bool IsActive
    {
        get => base.IsActive;
        set
        {
            base.IsActive = value && Room.IsAutoPlayAble && Golfer is { m_bMyPlayer: true };
            if (!IsActive) return;
            Refresh();
            if (isRoundStart && Room.m_tMyPlayer.IsAutoPlaying) ShowAutoPlayNotice();
            isRoundStart = false;
        }
    }

    /// <summary>
    /// Resets automatic play in an event round that doesn't allow it, because it may only be used for stages that have been won.
    /// </summary>
    public override void OnInitFinish(byte holeIndex)
    {
        isRoundStart |= holeIndex == 1;
        if (Room is { IsSingleGameEventMode: true, IsAutoPlayAble: false }) Room.IsAutoPlayMode = false;
    }

    /// <summary>Whether the golfer plays automatically now, or will from the next stroke on.</summary>
    static bool IsAutoPlayOn => Room.m_tMyPlayer.IsAutoPlaying || Room.IsAutoPlayMode;

    public void Refresh()
    {
        bool isOn = IsAutoPlayOn;
        (m_sStart.Active, m_sStop.Active) = (!isOn, isOn);
    }

    /// <summary>Automatic play can't be turned on during a stroke.</summary>
    public void OnClickAutoPlay()
    {
        if (CPlayerManager.MyPlayerInstance() is not { } golfer) return;
        bool isStrokeInProgress = golfer.PlayerState == PLAYERSTATE.PS_CRUSH
            || golfer.m_playerPacketState is >= PLAYERSTATE.PS_POWER and <= PLAYERSTATE.PS_SHOTCALCULATE;
        if (!IsAutoPlayOn && isStrokeInProgress) return;
        if (!IsAutoPlayOn) ShowAutoPlayNotice();
        PlayerActions.SendNotAction(golfer.mVexaID, IsAutoPlayOn ? PLAYERACTION.STOPAUTOPLAY : PLAYERACTION.STARTAUTOPLAY);
    }

    static void ShowAutoPlayNotice() => UIWindowManager.Instance?.ShowInstancePopup("SINGLEMODE_112", closetime: 4f);
}
