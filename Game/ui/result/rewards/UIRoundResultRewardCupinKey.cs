namespace Plumefrolic;

/// <summary>Keys of the cup-in box that a match has brought. Other rounds bring none.</summary>
public sealed class UIRoundResultRewardCupinKey : Component
{
    public Lettering mTextRewardCupinKey;

    /// <summary>How many fill the box.</summary>
    public Q4Text mTextMaximumCupinKey;

    public void Init()
    {
        int keys = Matches.m_nRewardCupinBoxKey;
        Object.Active = keys > 0;
        mTextRewardCupinKey.Content = $"+{keys}";
        mTextMaximumCupinKey.text = $"/{Matches.mDefaultMatchRule.cupin_box_key}";
    }
}
