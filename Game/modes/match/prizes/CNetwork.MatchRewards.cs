namespace Plumefrolic;

/// <content>The rewards of matches, and the player's new state after them.</content>
public sealed partial class CNetwork
{
    void OnGameAnsMatchInfo(sGAME_ANS_MATCH_INFO msg)
    {
        if (Accept(msg)) Matches.SetServerMatchData(msg.matchInfo, isUpdate: false);
    }

    void OnGameNotMatchInfoUpdate(sGAME_NOT_MATCH_INFO_UPDATE msg)
    {
        Matches.SetServerMatchData(msg.matchInfo, isUpdate: true);
        (RoundResult as UIRoundResultMatch)?.SetResultBoard();
    }

    void OnGameNotSwitchMatchInfoUpdate(sGAME_NOT_SWITCH_MATCH_INFO_UPDATE msg) =>
        Matches.SetServerMatchData(msg.matchInfo, isUpdate: true);

    void OnGameNotMatchLoseReward(sGAME_NOT_MATCH_LOSE_REWARD msg)
    {
        Items.setServerRewardInfo(msg.rewards);
        Matches.matchLoseRewardList = msg.rewards;
        (RoundResult as UIRoundResultMatch)?.ShowConsolation();
    }

    void OnGameNotMatchModeReward(sGAME_NOT_MATCH_MODE_REWARD msg)
    {
        var result = RoundResult as UIRoundResultMatch;
        if (msg.coin > 0) Matches.MatchCoinEarned = true;
        bool isAmongPeople = Room is { IsShared: true, IsRankedMatch: true };
        if (result is not null || isAmongPeople) Boosters.SetRewardInfo(msg.rewardApplyInfo);
        if (isAmongPeople) Boosters.RemoveBoosterItem(Room.GetPlayHoleCount(withHoleOut: false), eTOTAL_GAME_MODE.MATCH);
        else if (Scene is SceneDemo && msg.rewardApplyInfo.Exists(static applied => applied.applyType == eREWARD_APPLY_TYPE.BOOSTER))
            BoosterDataManager.RefreshCounts();
        foreach (List<ITEM_INFO> rewards in msg.fieldBoxRewards.Prepend(msg.rewards))
            Items.setServerRewardInfo(rewards, isMoneyEffect: result is not null);
        result?.ReceiveReward(msg);
        (RoundResult as UIRoundResultSwitch)?.ReceiveRewardItemData(msg.rewards, msg.fieldBoxRewards);
    }

    /// <summary>A clan match pays like any other match, but gives no coins.</summary>
    void OnGameNotClubMatchModeReward(sGAME_NOT_CLUB_MATCH_MODE_REWARD msg) => OnGameNotMatchModeReward(new sGAME_NOT_MATCH_MODE_REWARD
    {
        birdPoint = msg.birdPoint, birdPointCntList = msg.birdPointCntList, exp = msg.exp, rewards = msg.rewards,
        fieldBoxRewards = msg.fieldBoxRewards, rewardApplyInfo = msg.rewardApplyInfo,
    });
}
