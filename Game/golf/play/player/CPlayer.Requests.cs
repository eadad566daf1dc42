namespace Plumefrolic;

/// <content>The golfer's reports about its strokes to the round's host.</content>
public partial class CPlayer
{
    internal static DBTIMESTAMP Now => ServerClock.GetCurrentTime().DBTIMESTAMP();

    internal void GAME_REQ_GAME_SHOT1()
    {
        m_playerPacketState = PLAYERSTATE.PS_SHOT;
        SHOT_INFO1 shot = ShotReports.MakeCurrentShotInfo(this);
        if (Room.IsMatchExtraGame) ShowOtherBalls();
        Room.Host.OnShotStruck(this, shot);
        m_PrevTurnRemainTime = m_RemainTime;
    }

    /// <summary>Shows all balls, because the nearest one wins a play-off.</summary>
    void ShowOtherBalls()
    {
        foreach (CPlayer other in CPlayerManager.RoomPlayers())
            if (!ReferenceEquals(other, this)) other.m_CBall?.SetActive(true);
    }

    void GAME_REQ_GAME_SHOT2()
    {
        m_playerPacketState = PLAYERSTATE.PS_SHOTCALCULATE;
        Room.Host.OnShotComputed(this, ShotReports.MakeCurrentShotExInfo(this));
    }

    /// <summary>Reports that the visible part of the shot is over.</summary>
    public void GAME_REQ_GAME_SHOT_MOTION()
    {
        m_playerPacketState = PLAYERSTATE.PS_SHOTEND;
        if (m_bMain || m_bMyPlayer) UIWindowManager.Instance?.GetPopup<UIPauseWindow>()?.OnClose(); // the round has continued behind it
        Room.Host.OnShotShown(this);
    }

    public void GAME_REQ_GAME_SHOT_TIMEOVER()
    {
        m_playerPacketState = PLAYERSTATE.PS_TIMEOVER;
        SetState(PLAYERSTATE.PS_TIMEOVER);
        if (m_bMyPlayer) OnMyPlayerTimeOverCallback?.Invoke();
        Room.Host.OnTimeOver(this);
    }
}
