/*
 * Fills one cell of the gear book's list from a GearBookPage. Show draws the frame, title and
 * pieces for both kinds of page, then stops unless the page has a set, whose colour, stat totals,
 * bonuses and source follow. It also keeps the page, which OnClickSet needs later to open the
 * details.
 */
namespace Plumefrolic;

/// <summary>A page of the gear book: a set with its bonuses, or all gear of one kind without a set.</summary>
public sealed class UI_GachaGearSetSlot : InfinityCell<GearBookPage>
{
    public UIRankFrame m_setBGImage;
    public Q4Text m_setTitle;
    public UI_GearBookETCItem[] m_Pieces;

    GearBookPage shownPage;

    // Only present for sets
    [Optional] public Leaf? m_setColor;
    [Optional] public Q4Text? m_setDefaultStat;
    [Optional] public Q4Text? m_setFirstDesc1;
    [Optional] public Q4Text? m_setSecondDesc1;
    [Optional] public Q4Text? m_setSourceDesc;

    protected override void Show(GearBookPage page)
    {
        shownPage = page;
        // The first piece decides the frame, so a page needs at least one piece.
        m_setBGImage.Show((int)page.Pieces[0].rank);
        m_setTitle.text = CTextData.GetText(page.Set?.name ?? page.Pieces[0].GetTextKey());
        for (int i = 0; i < m_Pieces.Length; i++)
        {
            // Surplus slots are hidden: with 6 slots and 4 pieces, slots 4 and 5 go off.
            m_Pieces[i].Object.Active = i < page.Pieces.Count;
            if (i < page.Pieces.Count) m_Pieces[i].Init(page.Pieces[i]);
        }
        if (page.Set is not { } set) return;
        m_setColor?.Face = GetColorPerRank((int)set.rank);
        m_setDefaultStat?.text = CTextData.GetTextFormat("GEAR_BOOK_IN_ALL", FormatSum(page, static gear => gear.gearInfo.GetTotalStat()),
            FormatSum(page, Items.GetImprovedStat), FormatSum(page, Items.GetBestStat));
        m_setFirstDesc1?.text = Describe(set.Tiers[0]);
        m_setSecondDesc1?.text = Describe(set.Tiers[1]);
        m_setSourceDesc?.TextKey = set.source;
    }

    /// <summary>Opens the details of the set's pieces.</summary>
    public void OnClickSet()
    {
        if (shownPage.Set is { } set) Windows.ShowGachaGearSetDetail(set, shownPage.Pieces);
    }

    /// <summary>
    /// Rank 0 and ranks beyond the table take entry 1: with seven colours, 6 gives entry 6 but 7
    /// gives entry 1.
    /// </summary>
    static Color GetColorPerRank(int rank) =>
        GearSetResourceInfo.SetBGColorPerRank[rank > 0 && rank < GearSetResourceInfo.SetBGColorPerRank.Length ? rank : 1];

    static string FormatSum(GearBookPage page, Func<ItemData, int> getStat) => GearText.Points(page.Pieces.Sum(getStat));

    static string Describe(GearSetTier tier) => tier.HasAbilities ? tier.GetDescStr() : "";
}
