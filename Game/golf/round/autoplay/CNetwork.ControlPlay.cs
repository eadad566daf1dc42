namespace Plumefrolic;

/// <content>Messages about the players' actions while aiming.</content>
public sealed partial class CNetwork
{
    public SentRequest GAME_REQ_GAME_CONTROL_PLAY(sGAME_REQ_GAME_CONTROL_PLAY packet)
    {
        PingSend();
        return Send(packet);
    }

    /// <summary>The player's own actions come back as an echo, which only counts for automatic play.</summary>
    void OnGameNotGameControlPlay(sGAME_NOT_GAME_CONTROL_PLAY msg)
    {
        if (CPlayerManager.GetRoomPlayerByVexaID(msg.controlPlayer) is not { } golfer) return;
        bool isEcho = golfer.m_bMyPlayer && Room.IsShared;
        if (isEcho) PingReceive();
        bool shouldApply = isEcho
            ? golfer.IsAutoPlaying || (PLAYERACTION)msg.gameControlPlayData[0] is PLAYERACTION.STARTAUTOPLAY or PLAYERACTION.STOPAUTOPLAY
            : GameEngine.m_bUsePlayerAction;
        if (shouldApply) golfer.GAME_NOT_GAME_CONTROL_PLAY(msg);
        UIWindowManager.Instance?.InGame?.GetGameUI<UIWaitingPlayer>()?.HideWaitingUI();
    }
}
