namespace Plumefrolic;

/// <content>The connections of the other players in an online round.</content>
public sealed partial class CNetwork
{
    static UIConnectionMarks? FindConnectionMarks(long player) =>
        UIWindowManager.Instance?.InGame?.CurrentUINameCardGroup?.FindConnectionMarks(player);

    void OnGameNotPlayerClose(sGAME_NOT_PLAYER_CLOSE msg)
    {
        if (Room.GetPlayerByVexaID(msg.closingUserVexaKey) is { } participant)
            participant.PlayerConnectingState = PlayerConnectState.DISCONNECTED;
        FindConnectionMarks(msg.closingUserVexaKey)?.ShowDisconnectUI(show: true);
        FindGolfer(msg.closingUserVexaKey)?.DiscardRemoteAim();
    }

    public SentRequest GAME_REQ_GAME_ROOM_EMOTICON(int emoticonId) => Send(new sGAME_REQ_GAME_ROOM_EMOTICON { emoticonId = emoticonId });

    /// <summary>Ignores the error for players who can't send emoticons at the moment.</summary>
    void OnGameAnsGameRoomEmoticon(sGAME_ANS_GAME_ROOM_EMOTICON msg)
    {
        if (msg.err != (ushort)eNETWORK_ERROR_MSG.NERR_BAD_PLAYER_STATE) Accept(msg);
    }

    /// <summary>Shows an emoticon. Those of others are ignored while the player is swinging.</summary>
    void OnGameNotGameRoomEmoticon(sGAME_NOT_GAME_ROOM_EMOTICON msg)
    {
        if (msg.emoticonSendPlayer != Room.m_tMyPlayer.userVexaKey && GameEngine.IsGaugeRunState()) return;
        UIWindowManager? windows = Windows;
        IEmoticonStage? stage = windows?.InGame?.CurrentUINameCardGroup ?? windows?.CurrentMenuBase as IEmoticonStage;
        stage?.SetEmoticon(msg.emoticonSendPlayer, msg.emoticonId);
    }

    void OnGameNotGamePlayerNetworkStatus(sGAME_NOT_GAME_PLAYER_NETWORK_STATUS msg) =>
        FindConnectionMarks(msg.playerVexaKey)?.ShowConnectStateUI(isPoor: msg.networkStatus == 0);
}
