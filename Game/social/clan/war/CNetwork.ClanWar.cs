namespace Plumefrolic;

/// <content>Games between clans.</content>
public sealed partial class CNetwork
{
    public SentRequest GAME_REQ_CLUB_WAR_MAIN() => Send(new sGAME_REQ_CLUB_WAR_MAIN());

    public SentRequest GAME_REQ_CLUB_WAR_RESULT_GAME() => Send(new sGAME_REQ_CLUB_WAR_RESULT_GAME());

    public SentRequest GAME_REQ_CLUB_WAR_RESULT_SEASON() => Send(new sGAME_REQ_CLUB_WAR_RESULT_SEASON());

    public SentRequest GAME_REQ_CLUB_WAR_MEMBER_PLAY_COUNT() => Send(new sGAME_REQ_CLUB_WAR_MEMBER_PLAY_COUNT());

    public SentRequest GAME_REQ_CLUB_WAR_MEMBER_RECORD2(eCLUB_WAR_MEMBER_RECORD_TYPE type, ushort startIndex, ushort count) =>
        Send(new sGAME_REQ_CLUB_WAR_MEMBER_RECORD2 { recordType = type, reqIdx = startIndex, reqCount = count });

    /// <summary>Registers the gear that each golfer uses.</summary>
    public SentRequest GAME_REQ_CLUB_WAR_REGISTER()
    {
        var request = new sGAME_REQ_CLUB_WAR_REGISTER();
        for (int golfer = 0; golfer < request.charEquipGearInfos.Length; golfer++)
        {
            CLUB_WAR_EQUIP_GEAR[] pieces = request.charEquipGearInfos[golfer].gearsInfo;
            for (int kind = 0; kind < pieces.Length; kind++)
            {
                ulong serverIndex = War.GetEquipID((eCHAR_TYPE)golfer, ITEM_TYPE.WOOD + kind);
                (pieces[kind].gearType, pieces[kind].itemUniqueId) = ((byte)kind, Inventory.GetServerUniqueId(serverIndex));
            }
            request.specialGearGroupId[golfer] = Golfers.GetHaveCharacterSlot((eCHAR_TYPE)golfer)?.specialGearGroupId ?? 0;
        }
        return Send(request);
    }

    void OnGameAnsClubWarRegister(sGAME_ANS_CLUB_WAR_REGISTER msg)
    {
        if (Accept(msg)) War.SetClanWarGearRegisteredInfo(msg.clubWarRegSeasonInfo, msg.clubWarRegCharInfo);
    }

    void OnGameAnsClubWarRegisteredInfo(sGAME_ANS_CLUB_WAR_REGISTERED_INFO msg)
    {
        if (Accept(msg)) War.SetClanWarGearRegisteredInfo(msg.clubWarRegSeasonInfo, msg.clubWarRegCharInfo);
    }

    void OnGameAnsClubWarMemberPlayCount(sGAME_ANS_CLUB_WAR_MEMBER_PLAY_COUNT msg)
    {
        if (AcceptAsMember(msg)) UIWindowManager.Instance?.ShowClanWarRecordInfoPopup(msg.memberInfos);
    }

    void OnGameAnsClubWarSeasonRecord(sGAME_ANS_CLUB_WAR_SEASON_RECORD msg)
    {
        if (Accept(msg)) War.SeasonRecordInfos = msg.seasonRecords;
    }

    void OnGameAnsClubWarRank(sGAME_ANS_CLUB_WAR_RANK msg)
    {
        if (Accept(msg)) (War.MyClanRanking, War.RankingList) = (msg.myClubRank, msg.rankers);
    }

    void OnGameAnsClubWarMemberRecord2(sGAME_ANS_CLUB_WAR_MEMBER_RECORD2 msg)
    {
        if (Accept(msg)) WarRecords.AddToBuffer(msg);
    }

    void OnGameAnsClubWarMain(sGAME_ANS_CLUB_WAR_MAIN msg)
    {
        if (AcceptAsMember(msg)) War.SetClanWarMainUIInfo(msg.mainInfo);
    }

    void OnGameAnsClubWarMainModifiable(sGAME_ANS_CLUB_WAR_MAIN_MODIFIABLE msg)
    {
        if (AcceptAsMember(msg)) War.SetClanWarMainModifiable(msg);
    }

    void OnGameAnsClubWarResultGame(sGAME_ANS_CLUB_WAR_RESULT_GAME msg)
    {
        if (!Accept(msg)) return;
        foreach (List<ITEM_INFO> rewards in msg.rewardItem) Items.setServerRewardInfo(rewards);
        War.MarkResultAsSeen();
        UIWindowManager.Instance?.ShowClanWarGameResult(msg.resultGameInfo);
    }

    void OnGameAnsClubWarResultSeason(sGAME_ANS_CLUB_WAR_RESULT_SEASON msg)
    {
        if (!Accept(msg)) return;
        foreach (List<ITEM_INFO> rewards in msg.rewardItem) Items.setServerRewardInfo(rewards);
        War.MarkSeasonResultAsSeen();
        UIWindowManager.Instance?.ShowClanWarSeasonResultPopup(msg.resultSeasonInfo);
    }
}
