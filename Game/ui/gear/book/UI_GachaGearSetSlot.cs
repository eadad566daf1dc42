namespace Plumefrolic;

/// <summary>A page of the gear book: a line with all that it gives, or the gear of a kind that belongs to none.</summary>
public sealed class UI_GachaGearSetSlot : InfinityCell<GearBookPage>
{
    public UIRankFrame m_setBGImage;
    public Q4Text m_setTitle;
    public Image[] m_Pieces;

    // Only a line has these
    [Optional] public Q4Text? m_setDefaultStat;
    [Optional] public Q4Text? m_setFirstDesc1;
    [Optional] public Q4Text? m_setSecondDesc1;
    [Optional] public Q4Text? m_setSourceDesc;

    protected override void Show(GearBookPage page)
    {
        m_setBGImage.Show((int)page.Pieces[0].rank);
        m_setTitle.text = CTextData.GetText(page.Set?.name ?? page.Pieces[0].GetTextKey());
        for (int i = 0; i < m_Pieces.Length; i++)
        {
            m_Pieces[i].Object.Active = i < page.Pieces.Count;
            if (i >= page.Pieces.Count) continue;
            UIUtil.ChangeSprite("Icons/", page.Pieces[i].path, m_Pieces[i]);
            CUtil.SetMiniTooltipLauncher(m_Pieces[i].Object.Get<UIMiniTooltipLauncher>(), eITEM_TYPE.GEAR, page.Pieces[i].table_idx);
        }
        if (page.Set is not { } set) return;
        m_setDefaultStat?.text = CTextData.GetTextFormat("GEAR_BOOK_IN_ALL", Sum(page, static gear => gear.gearInfo.GetTotalStat()),
            Sum(page, Items.GetImprovedStat), Sum(page, Items.GetBestStat));
        m_setFirstDesc1?.text = Describe(set.Tiers[0]);
        m_setSecondDesc1?.text = Describe(set.Tiers[1]);
        m_setSourceDesc?.TextKey = set.source;
    }

    static string Sum(GearBookPage page, Func<ItemData, int> stat) => GearWords.Points(page.Pieces.Sum(stat));

    static string Describe(GearSetTier tier) => tier.HasAbilities ? tier.GetDescStr() : "";
}
