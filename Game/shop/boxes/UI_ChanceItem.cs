namespace Plumefrolic;

/// <summary>Something that a box may hold, with its chance below it.</summary>
public sealed class UI_ChanceItem : InfinityCell<BoxChance>
{
    public UI_RewardItem m_Reward;
    public Q4Text m_Percent;

    protected override void Show(BoxChance entry)
    {
        m_Reward.SetReward(entry.Type, entry.Id, entry.Count);
        m_Percent.text = CTextData.GetTextFormat("BOX_CHANCE", entry.Percent);
    }
}
