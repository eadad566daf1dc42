/*
 * Draws one row of the stamp card from the rule and the row's index, and requests the row's prize.
 * The rule's RewardStep splits the rows: those before it are paid, the one equal to it is current,
 * and those after it are covered. After a request the state is always drawn again through Init and
 * not patched here.
 */
namespace Plumefrolic;

/// <summary>A row of stamps with the prize for completing it.</summary>
public sealed class UI_BirdieStampPanel : Component
{
    /// <summary>The first stamp is the template.</summary>
    public SceneObject m_Stamps;
    public UI_RewardItem m_Reward;
    public Q4Button m_RewardButton;

    /// <summary>Marks a prize that can be taken.</summary>
    public SceneObject m_RewardNoti;
    public SceneObject m_RewardStamp;

    /// <summary>Covers a row that opens after the previous one.</summary>
    public SceneObject m_Locked;
    public Q4Text m_OpenAfterBuyText;

    BirdieStamRule birdieStampRule = new();
    int panelIndex;

    /// <summary>
    /// Looked up anew on each use, and needs an entry in completeRewardList for this row's index.
    /// </summary>
    BirdieStampRewardList? Reward => EventBoard.GetBirdieStampReward(birdieStampRule.completeRewardList[panelIndex]);

    public void Init(BirdieStamRule rule, int step)
    {
        (birdieStampRule, panelIndex) = (rule, step);
        List<BirdieStampList> stamps = EventBoard.GetBirdieStampListByRewardStep(rule, step);
        List<UI_BirdieStampButton> buttons = UIUtil.ResizeChildren<UI_BirdieStampButton>(m_Stamps.Transform, stamps.Count);
        for (int i = 0; i < stamps.Count; i++) buttons[i].Init(stamps[i]);
        if (Reward is { } reward) ShowReward(reward);
        (m_RewardStamp.Active, m_Locked.Active) = (step < rule.RewardStep, step > rule.RewardStep);
        // The index counts from 0, so the third row gets 2, which is the number of the row before
        // it when counting from 1.
        m_OpenAfterBuyText.text = CTextData.GetTextFormat("BIRDSTAMP_TEXT_001", step);
        // With RewardStep 1, row 0 carries the paid stamp, row 1 has the button and row 2 is
        // covered.
        m_RewardButton.Object.Active = step == rule.RewardStep;
        m_RewardButton.Interactable = UI_BirdieStamp.IsFull(rule, step);
        m_RewardNoti.Active = m_RewardButton.Object.Active && m_RewardButton.Interactable;
    }

    void ShowReward(BirdieStampRewardList reward)
    {
        m_Reward.SetReward(reward.rewardType, reward.rewardId, reward.rewardCount);
        m_Reward.ChangeIconDirty(reward.rewardImage);
        m_Reward.ChangeTextDirty(CTextData.GetText(reward.rewardTitle));
        m_Reward.Tooltip.tooltipUpdateText = () => CUtil.GetItemToolTipText(reward.rewardTitle, reward.rewardDesc);
    }

    public void OnClickReceiveReward()
    {
        // Stops before anything is sent, so the button stays usable once there is room.
        if (Reward is { } prize && Inventory.IsFullWarningByItemIDX(prize.rewardId, prize.rewardType, prize.rewardCount)) return;
        // Blocks a second press while the request is running; Init sets the button again
        // afterwards.
        m_RewardButton.Interactable = false;
        // The request counts rows from 1, so index 0 is sent as 1. One callback redraws the whole
        // card, since a paid row opens the next, and the other only this row.
        Network.GAME_REQ_BIRDIE_STAMP_REWARD(birdieStampRule.id, (byte)(panelIndex + 1))
            .Await(() => Object.GetInParents<UI_BirdieStamp>()!.Init(birdieStampRule.id), () => Init(birdieStampRule, panelIndex));
    }
}
