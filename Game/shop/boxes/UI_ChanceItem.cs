namespace Plumefrolic;

/// <summary>An item that a box may contain, with its probability.</summary>
public sealed class UI_ChanceItem : InfinityCell<BoxChance>
{
    public UI_RewardItem m_Reward;
    public Q4Text m_Percent;

    /// <summary>The text for the probability, which sets its precision.</summary>
    public string m_PercentKey = "BOX_CHANCE";

    protected override void Show(BoxChance entry)
    {
        m_Reward.SetReward(entry.Type, entry.Id, entry.Count);
        m_Percent.text = CTextData.GetTextFormat(m_PercentKey, entry.Percent);
    }
}
