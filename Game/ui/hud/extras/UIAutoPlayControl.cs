namespace Plumefrolic;

/// <summary>Lets the golfer play on its own, and takes it back into the player's hands.</summary>
public sealed class UIAutoPlayControl : UIGameBase
{
    public Image m_sStart;
    public Image m_sStop;

    public override bool IsActive
    {
        get => base.IsActive;
        set
        {
            base.IsActive = value && Room.IsAutoPlayAble;
            Refresh();
        }
    }

    public void Refresh()
    {
        bool playing = Room.m_tMyPlayer.IsAutoPlaying;
        (m_sStart.Object.Active, m_sStop.Object.Active) = (!playing, playing);
    }

    /// <summary>A swing that has begun is finished by whoever began it.</summary>
    public void OnClickAutoPlay()
    {
        if (CPlayerManager.MyPlayerInstance() is not { } golfer) return;
        bool play = !golfer.IsAutoPlaying;
        if (play && golfer.m_playerPacketState is >= PLAYERSTATE.PS_POWER and <= PLAYERSTATE.PS_SHOTCALCULATE) return;
        CPlayerActionManager.Instance.SendNotAction(golfer.mVexaID, play ? PLAYERACTION.STARTAUTOPLAY : PLAYERACTION.STOPAUTOPLAY);
    }
}
