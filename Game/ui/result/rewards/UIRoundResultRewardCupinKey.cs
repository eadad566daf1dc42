namespace Plumefrolic;

/// <summary>The keys for the cup-in box that a match has given. Hidden for other rounds.</summary>
public sealed class UIRoundResultRewardCupinKey : Component
{
    public Lettering mTextRewardCupinKey;

    /// <summary>The maximum number of keys.</summary>
    public Q4Text mTextMaximumCupinKey;

    public void Init()
    {
        int keys = Matches.m_nRewardCupinBoxKey;
        Object.Active = keys > 0;
        mTextRewardCupinKey.Content = $"+{keys}";
        mTextMaximumCupinKey.text = $"/{Matches.mDefaultMatchRule.cupin_box_key}";
    }
}
