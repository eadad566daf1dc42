namespace Plumefrolic;

/// <summary>A set of the book, and what it brings when it is complete.</summary>
public sealed class UI_CostumeRewardInfoItem : InfinityCell<CostumeBookPage>
{
    public Q4Text m_Name;
    public Q4Text m_Count;
    public UI_RewardItem m_Reward;
    public SceneObject m_Taken;

    protected override void Show(CostumeBookPage entry)
    {
        m_Name.TextKey = entry.Name;
        m_Count.text = $"{entry.CollectedCount} / {entry.Pieces.Count}";
        m_Reward.SetReward(entry.Reward);
        m_Taken.Active = entry.State == COSTUME_BOOK_SLOT_BTN_STATE.REWARD_FINISH;
    }
}
