using System.Text.Json.Nodes;

namespace Plumefrolic;

/// <content>Team matches: the season, its tickets and rewards, the defence, and the match from its start to its reward.</content>
public sealed partial class CNetwork
{
    public SentRequest GAME_REQ_TEAM_RANK_GAME_START(int seasonId, int stageId, TEAMRANKING_OPPONENT_INFO opponentInfo)
    {
        PrepareRound(eSINGLE_GAME_MODE.SINGLE_GAME_MODE_TEAM_RANKING);
        ForgetLastRound();
        return RequestRound(new sGAME_REQ_TEAM_RANK_GAME_START { seasonId = seasonId, stageId = stageId, opponentInfo = opponentInfo }, []);
    }

    /// <summary>
    /// Clears the state of the last round. A team match loads no hole that would do this, and its save must not contain anything of that
    /// round.
    /// </summary>
    static void ForgetLastRound()
    {
        PlayQuests.ResetLocalData();
        Room.m_GameRuleType = eGAME_RULE.STROKE;
        Room.m_tMyPlayer.mRoundingRecords.Clear();
    }

    public SentRequest GAME_REQ_TEAM_RANK_GAME_RESULT(int seasonId, eRESULT result, int playLadderPoint, int playRank, sbyte[] gameKey) =>
        Send(new sGAME_REQ_TEAM_RANK_GAME_RESULT
        {
            seasonId = seasonId, result = result, playLP = playLadderPoint, playRank = playRank, singleGameKey = gameKey,
        });

    public SentRequest GAME_REQ_TEAM_RANK_DEFENCE_DECK() => Send(new sGAME_REQ_TEAM_RANK_DEFENCE_DECK());

    public SentRequest GAME_REQ_TEAM_RANK_DEFENCE_SET(TEAMRANKING_DEFENCE_INFO defenceInfo) =>
        Send(new sGAME_REQ_TEAM_RANK_DEFENCE_SET { teamRankingDefenceInfo = defenceInfo });

    public SentRequest GAME_REQ_TEAM_RANK_BUY_TICKET(int seasonId) => Send(new sGAME_REQ_TEAM_RANK_BUY_TICKET { seasonId = seasonId });

    public SentRequest GAME_REQ_TEAM_RANK_REWARD(int seasonId) => Send(new sGAME_REQ_TEAM_RANK_SEASON_REWARD { reqSeasonId = seasonId });

    public SentRequest GAME_REQ_TEAM_RANK_PROGRESS_REWARD(int seasonId, int rewardId) =>
        Send(new sGAME_REQ_TEAM_RANK_PROGRESS_REWARD { reqSeasonId = seasonId, rewardId = rewardId });

    void OnGameAnsTeamRankData(sGAME_ANS_TEAM_RANK_DATA msg)
    {
        if (!Accept(msg)) return;
        TeamMatches.ServerInfoData = msg.teamRankingInfo;
        if (TeamMatchManager.IsModeOpen()) TeamMatches.UpdateRewardNotification();
        TeamMatches.MakeMyTeamMatchUserInfo();
        Items.setServerRewardInfo(msg.ticketReward);
        Offers.CheckCondition(OPEN_CONDITION_CATEGORY.TEAMMATCH_GRADE, new Metadata { { "Grade", msg.teamRankingInfo } });
    }

    void OnGameAnsTeamRankDefenceDeck(sGAME_ANS_TEAM_RANK_DEFENCE_DECK msg)
    {
        if (Accept(msg)) SaveDefence(msg.teamRankingDefenceInfo);
    }

    void OnGameAnsTeamRankDefenceSet(sGAME_ANS_TEAM_RANK_DEFENCE_SET msg)
    {
        if (Accept(msg)) SaveDefence(msg.teamRankingDefenceInfo);
    }

    static void SaveDefence(TEAMRANKING_DEFENCE_INFO defence)
    {
        (TeamMatches.Data.DefenseDeck, TeamMatches.Data.DefenseCaddie) = ([.. TeamDeck.Unpack(defence)], defence.caddieType);
        TeamMatches.Save();
    }

    void OnGameAnsTeamRankBuyTicket(sGAME_ANS_TEAM_RANK_BUY_TICKET msg)
    {
        if (!Accept(msg)) return;
        Account.SetMoney(msg.remainMoneyType, (uint)msg.remainMoney);
        TeamMatches.ServerInfoData.ticketBuyCount++;
        ShowCards([msg.buyTicket]);
    }

    void OnGameAnsTeamRankSeasonReward(sGAME_ANS_TEAM_RANK_SEASON_REWARD msg)
    {
        if (!Accept(msg)) return;
        TeamMatches.ServerInfoData.lastSeasonId = 0;
        Items.setServerRewardInfo(msg.rewardItem);
        UIWindowManager.Instance?.ShowPopupTeamMatchSeasonResult(msg.rewardItem, TeamMatches.ServerInfoData);
    }

    void OnGameAnsTeamRankProgressReward(sGAME_ANS_TEAM_RANK_PROGRESS_REWARD msg)
    {
        if (!Accept(msg)) return;
        (TeamMatches.ServerInfoData.seasonId, TeamMatches.ServerInfoData.progressRewardId) = (msg.reqSeasonId, msg.rewardId);
        TeamMatchGradeRewardData? reward = TeamMatches.GetTeamMatchGradeRewardData(msg.rewardId);
        ShowPrizesOfStep(msg.rewardItem, reward?.rewardTypes, reward?.rewardIds);
        TeamMatches.UpdateRewardNotification();
    }

    void OnGameAnsTeamRankGameStart(sGAME_ANS_TEAM_RANK_GAME_START msg)
    {
        if (!Accept(msg))
        {
            RoundSave.UndoRequest();
            TeamMatchSaves.DiscardPreparedMatch();
            return;
        }
        if (RoundSave.DiffersFrom(msg.singleGameInfo))
        {
            SceneLogin.GiveUpForeignRound();
            return;
        }
        (Room.NetworkType, Room.SingleGameMode) = (eNETWORK_TYPE.SINGLE, msg.singleGameInfo.modeType);
        TeamMatchModeDataManager match = TeamMatchModeDataManager.Instance;
        // for a continued match, the login has already sent the number
        if (!RoundSave.IsContinue) Inventory.SetHaveTicket(TeamMatches.TeamMatchTicket.id, TeamMatches.GetTeamMatchTicketCount() - 1);
        (match.SaveData.LadderPoint, match.SaveData.Rank) = (msg.ladderPoint, msg.rank);
        match.Save();
        RoundSave.SetSingleGameStart(new sGAME_ANS_SINGLE_GAME_START { singleGameInfo = msg.singleGameInfo });
        RoundSave.Save(immediate: true); // from here on the match can be continued
    }

    void OnGameAnsTeamRankGameResult(sGAME_ANS_TEAM_RANK_GAME_RESULT msg)
    {
        if (!Accept(msg)) return;
        RoundSave.DeleteRound();
        Prides.MarkStale(); // a victory may earn a trophy
        if (msg.result == eRESULT.GIVEUP) return;
        TeamMatchModeDataManager match = TeamMatchModeDataManager.Instance;
        if (!match.IsAlreadyCounted) Items.setServerRewardInfo(msg.rewardItemInfo);
        UIWindowManager.Instance?.ShowTeamMatchResult(match.SaveData, msg);
    }

    /// <summary>
    /// Sends the result of a match, first to the web server, which stores the record, and then to the game server, which pays the reward.
    /// </summary>
    /// <param name="record">Null for a match that was given up.</param>
    public SentRequest SendTeamMatchResult(eRESULT result, TeamMatchSide ownTeam, TeamMatchSide opponent, JsonNode? record, sbyte[] key)
    {
        Web.GAME_REQ_TEAMMATCH_SAVE_PLAY_RESULT(TeamMatches.Data.SupportCaddie, (int)result, TeamMatches.Data.SeasonId,
            ownTeam, opponent, record, answer =>
        {
            if (GetNumber("errCode") is not 0 and var error) HandleLostResult(Make_PacketErrorMessage((ushort)error));
            else if (IsResultAwaited)
                GAME_REQ_TEAM_RANK_GAME_RESULT(GetNumber("seasonId"), result, GetNumber("playLP"), GetNumber("playRank"), key);

            int GetNumber(string name) => int.TryParse($"{(answer as JsonObject)?[name]}", out int number) ? number : 0;
        });
        return new SentRequest(eSERVER_GAME_REQ.GAME_REQ_TEAM_RANK_GAME_RESULT);
    }

    /// <summary>
    /// Whether the game still waits for the answer. After a long wait or without a connection, it has already started a new login, which a
    /// late answer would only disturb.
    /// </summary>
    bool IsResultAwaited => mSeqProcess.GetTrigger(eSERVER_GAME_ANS.GAME_ANS_TEAM_RANK_GAME_RESULT) is not null;

    /// <summary>The web server hasn't accepted a result, so no answer will come. The next login continues the match.</summary>
    public void HandleLostResult(string message)
    {
        if (!IsResultAwaited) return;
        mSeqProcess.Clear(); // otherwise the wait box would cover the message
        UIWindowManager.Instance?.ShowMessagePopup(message, onConfirmCallback: SceneLogin.Reconnect);
    }
}
