namespace Plumefrolic;

/// <summary>The prize beside a line of the bingo card.</summary>
public sealed class UI_StartQuestBingoRewardBoard : Component
{
    public SceneObject ClearPanel;
    public SceneObject CompletePanel;
    public UI_RewardItem m_Reward;

    byte mRewardId;

    public void SetRewardData(StartQuestBingoReward line)
    {
        mRewardId = (byte)line.id;
        m_Reward.SetReward(line.rewardType, line.rewardId, line.rewardValue);
        eSTARTQUEST_STATE state = Journey.GetBingoState(line);
        (ClearPanel.Active, CompletePanel.Active) = (state == eSTARTQUEST_STATE.MISSION_CLEAR, state == eSTARTQUEST_STATE.MISSION_COMPLETE);
    }

    public void OnClick()
    {
        if (ClearPanel.Active) Claim(mRewardId);
    }

    /// <summary>Requests the prize of a line. Input is blocked until the server answers.</summary>
    public static void Claim(byte line)
    {
        if (Journey.GetBingoReward(Journey.Stage, line) is { } prize
            && Inventory.IsFullWarningByItemIDX(prize.rewardId, prize.rewardType, prize.rewardValue)) return;
        Journey.CurrentBingoRewardId = line;
        Network.GAME_REQ_BINGO_COMPLETE(line).Await();
    }
}
