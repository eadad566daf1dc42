namespace Plumefrolic;

/// <content>Messages about shots, to and from the other players.</content>
public sealed partial class CNetwork
{
    public SentRequest GAME_REQ_GAME_SHOT1(SHOT_INFO1 shot, int ballIndex) =>
        Send(new sGAME_REQ_GAME_SHOT1 { shotInfo = shot, ballIndex = ballIndex });

    public SentRequest GAME_REQ_GAME_SHOT2(SHOT_INFO_EX shot, int ballIndex)
    {
        PingSend();
        return Send(new sGAME_REQ_GAME_SHOT2 { shotInfo = shot, ballIndex = ballIndex });
    }

    public SentRequest GAME_REQ_GAME_SHOT_MOTION() => Send(new sGAME_REQ_GAME_SHOT_MOTION());

    public SentRequest GAME_REQ_FIELD_EVENT_GET(SKILL skill) => Send(new sGAME_REQ_FIELD_EVENT_GET { skillId = (int)skill });

    public SentRequest GAME_REQ_FIELD_BOX_GET() => Send(new sGAME_REQ_FIELD_BOX_GET());

    public SentRequest GAME_REQ_SPEND_USE(long itemUniqueId) => Send(new sGAME_REQ_SPEND_USE { itemUniqueId = itemUniqueId });

    void OnGameAnsSpendUse(sGAME_ANS_SPEND_USE msg) => Accept(msg);

    /// <summary>Updates how many of a used item the player has left.</summary>
    void OnGameNotSpendUse(sGAME_NOT_SPEND_USE msg)
    {
        if (msg.spendUser == Login.playerID)
            msg.spendItem.ForEach(static item => Inventory.SetServerSpendItemInfo(item, isNew: false, isAdd: false));
    }

    /// <summary>The items that the other players of a room can use.</summary>
    void OnGameNotRoomJoinerSpendItems(sGAME_NOT_ROOM_JOINER_SPEND_ITEMS msg)
    {
        for (int i = 0; i < msg.spendInfos.Count; i++)
            if (Room.GetPlayerByPlayerIndex((byte)i) is { } player && !IsMe(player.userVexaKey))
                player.SetSpendItemCount(msg.spendInfos[i]);
        UIWindowManager.Instance?.InGame?.GetGameUI<UISpendItem>()?.RefreshEnable(); // the player may already be watching one of them
    }

    void OnGameNotFieldEventGet(sGAME_NOT_FIELD_EVENT_GET msg) => FindGolfer(msg.uniqueId)?.GAME_NOT_FIELD_EVENT_GET((SKILL)msg.skillId);

    void OnGameNotGameShot1(sGAME_NOT_GAME_SHOT1 msg) => FindGolfer(msg.shotPlayerVexaKey)?.GAME_NOT_GAME_SHOT1(msg);

    void OnGameNotGameShot2(sGAME_NOT_GAME_SHOT2 msg)
    {
        if (Room.IsShared && IsMe(msg.shotPlayerVexaKey)) PingReceive();
        FindGolfer(msg.shotPlayerVexaKey)?.GAME_NOT_GAME_SHOT2(msg);
    }
}
