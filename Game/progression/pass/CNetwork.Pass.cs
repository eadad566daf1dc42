namespace Plumefrolic;

/// <content>The season: its points, its levels and its prizes.</content>
public sealed partial class CNetwork
{
    public SentRequest GAME_REQ_BIRDIE_PASS_MISSION() => Send(new sGAME_REQ_BIRDIE_PASS_MISSION());

    public SentRequest GAME_REQ_BIRDIE_PASS_JUMP() => Send(new sGAME_REQ_BIRDIE_PASS_JUMP());

    /// <param name="choice">The chosen item, for a prize with several to choose from; otherwise 0.</param>
    public SentRequest GAME_REQ_BIRDIE_PASS_REWARD(BirdiePassRewardData reward, byte choice = 0)
    {
        Pass.PacketSentRewardData = reward;
        return Send(
            new sGAME_REQ_BIRDIE_PASS_REWARD { rewardType = reward.m_payType, level = reward.m_birdiePassLevel, selectNum = choice });
    }

    void OnGameAnsBirdiePassMission(sGAME_ANS_BIRDIE_PASS_MISSION msg)
    {
        if (Accept(msg)) Pass.SetServerInfo(msg.birdiePassInfo, msg.birdiePassMissionInfos);
    }

    void OnGameAnsBirdiePassReward(sGAME_ANS_BIRDIE_PASS_REWARD msg)
    {
        if (!Accept(msg)) return;
        Pass.SetServerInfo(msg.birdiePassInfo);
        ShowPrizes(msg.rewardItems, (Pass.PacketSentRewardData.m_itemType, (int)Pass.PacketSentRewardData.m_rewardId));
    }

    void OnGameAnsBirdiePassJump(sGAME_ANS_BIRDIE_PASS_JUMP msg)
    {
        if (!Accept(msg)) return;
        Account.SetMoney(msg.useMoneyType, (uint)msg.remainMoney);
        Pass.SetServerInfo(msg.jumpBirdiePassInfo);
    }

    void OnGameNotBirdiePassUpgrade(sGAME_NOT_BIRDIE_PASS_UPGRADE msg) => Pass.SetServerInfo(msg.birdiePassInfo);

    void OnGameNotBirdiePassMissionUpdate(sGAME_NOT_BIRDIE_PASS_MISSION_UPDATE msg) =>
        Pass.UpdateBirdiePassMission(msg.updateMissionInfo, msg.addedSeasonPoint);
}
