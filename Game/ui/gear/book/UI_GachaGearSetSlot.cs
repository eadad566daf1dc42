namespace Plumefrolic;

/// <summary>A page of the gear book.</summary>
public sealed class UI_GachaGearSetSlot : InfinityCell<GearBookPage>
{
    public UIRankFrame m_setBGImage;
    public Q4Text m_setTitle;
    public Q4Text m_setDefaultStat;
    public Image[] m_Pieces;
    public Q4Text m_setFirstDesc1;
    public Q4Text m_setSecondDesc1;
    public Q4Text m_setSourceDesc;

    protected override void Show(GearBookPage page)
    {
        ItemData first = page.Pieces[0];
        m_setBGImage.Show((int)first.rank);
        m_setTitle.text = page.Set is { } set ? CTextData.GetText(set.name)
            : $"{CTextData.GetText("GEAR_BOOK_SINGLE")}, {CTextData.GetText($"RANK_{(int)first.rank}")}";
        m_setDefaultStat.text = CTextData.GetTextFormat("GEAR_BOOK_IN_ALL",
            GearWords.Points(page.Pieces.Sum(static gear => gear.gearInfo.GetTotalStat())), GearWords.Points(page.Pieces.Sum(Items.GetBestStat)));
        for (int i = 0; i < m_Pieces.Length; i++)
        {
            m_Pieces[i].Object.Active = i < page.Pieces.Count;
            if (i >= page.Pieces.Count) continue;
            UIUtil.ChangeSprite("Icons/", page.Pieces[i].path, m_Pieces[i]);
            CUtil.SetMiniTooltipLauncher(m_Pieces[i].Object.Get<UIMiniTooltipLauncher>(), eITEM_TYPE.GEAR, page.Pieces[i].table_idx);
        }
        Describe(m_setFirstDesc1, page.Set?.Tiers[0]);
        Describe(m_setSecondDesc1, page.Set?.Tiers[1]);
        m_setSourceDesc.TextKey = page.Set?.source ?? first.desc;
    }

    static void Describe(Q4Text label, GearSetTier? tier) => label.text = tier is { HasAbilities: true } ? tier.GetDescStr() : "";
}
