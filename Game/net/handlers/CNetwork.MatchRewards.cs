/*
 * Books the pay of matches between players and of those between clans, which are converted to the
 * same record and take the same path. Everything is booked even if the result screen is not open.
 */
namespace Plumefrolic;

/// <content>What matches against others pay.</content>
public sealed partial class CNetwork
{
    void OnGameNotMatchModeReward(sGAME_NOT_MATCH_MODE_REWARD msg)
    {
        // Null on any other screen; then boosters, the money effect and the display are left out.
        var result = RoundResult as UIRoundResultMatch;
        if (result is not null) BoosterDataManager.Instance.SetRewardInfo(msg.rewardApplyInfo);
        foreach (List<ITEM_INFO> rewards in msg.fieldBoxRewards.Prepend(msg.rewards))
            ItemManager.Instance.setServerRewardInfo(rewards, isMoneyEffect: result is not null);
        result?.ReceiveReward(msg);
    }

    /// <summary>A match between clans pays as any other, but no coins.</summary>
    void OnGameNotClubMatchModeReward(sGAME_NOT_CLUB_MATCH_MODE_REWARD msg) => OnGameNotMatchModeReward(new sGAME_NOT_MATCH_MODE_REWARD
    {
        birdPoint = msg.birdPoint, birdPointCntList = msg.birdPointCntList, exp = msg.exp, rewards = msg.rewards,
        fieldBoxRewards = msg.fieldBoxRewards, rewardApplyInfo = msg.rewardApplyInfo,
    });
}
