namespace Plumefrolic;

/// <summary>Something that a box may hold, with its chance below it.</summary>
public sealed class UI_ChanceItem : InfinityCell<BoxChance>
{
    public UI_RewardItem m_Reward;
    public Q4Text m_Percent;

    /// <summary>Says how exactly the chance is told.</summary>
    public string m_PercentKey = "BOX_CHANCE";

    protected override void Show(BoxChance entry)
    {
        m_Reward.SetReward(entry.Type, entry.Id, entry.Count);
        m_Percent.text = CTextData.GetTextFormat(m_PercentKey, entry.Percent);
    }
}
