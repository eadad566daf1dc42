namespace Plumefrolic;

/// <summary>Everything that a box may contain, with the probabilities.</summary>
public sealed class UI_ChancesPopup : UIPopupBase
{
    public Q4Text m_TitleText;

    /// <summary>The total probability of each rank.</summary>
    public Q4Text m_RankText;
    public InfinityScrollView m_List;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        IReadOnlyList<BoxChance> chances = metadata!.Get<IReadOnlyList<BoxChance>>("chances")!;
        m_TitleText.text = metadata.Get("title", "");
        m_RankText.text = string.Join(", ",
            chances.GroupBy(static chance => chance.Rank).Where(static group => group.Key != eITEM_RANK.NONE)
            .Select(static group => CTextData.GetTextFormat("BOX_CHANCE_OF", CTextData.GetText($"RANK_{(int)group.Key}"),
                group.Sum(static chance => chance.Percent))));
        m_List.Show(chances);
    }
}
