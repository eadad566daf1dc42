namespace Plumefrolic;

/// <summary>A small view of a piece of gear or a skill card in popups. It can be empty, or hide an unknown item.</summary>
public sealed class UI_GearFace : Component
{
    public UIRankFrame m_Frame;
    public Image m_ImgIcon;
    public Q4Text m_Name;
    public SceneObject[] m_Stars;
    public Leaf m_Level;
    public Q4Text m_TextEnchant;

    /// <summary>The only golfer who can wear the piece, and its fitting level.</summary>
    public SceneObject m_Fitting;
    public Image m_ImgFittingChar;
    public Leaf m_FittingLevel;
    public Q4Text m_TextFittingLevel;

    /// <summary>Shown while nothing is chosen.</summary>
    public SceneObject m_Empty;

    public void SetData(ServerItemData thing) => SetData(thing, thing);

    /// <param name="worked">The item whose levels and fitting are shown.</param>
    public void SetData(ServerItemData thing, ServerItemData worked)
    {
        ItemData item = thing.itemInfo;
        Show(item.IsGear() ? thing.rank : (int)item.rank, item.path, GearText.Name(thing));
        m_TextEnchant.text = item.IsSkillCard() ? CTextData.GetTextFormat("CARD_LEVEL", worked.enchant_count) : $"+{worked.enchant_count}";
        m_Level.Object.Active = worked.enchant_count > 0;
        m_Level.SetIsLast(isLast: worked.IsMaxEnchant());
        if (worked.fitting_count == 0) return;
        m_Fitting.Active = true;
        UIUtil.ShowGolferIcon((eCHAR_TYPE)worked.fitting_char_slot, m_ImgFittingChar);
        m_TextFittingLevel.text = $"+{worked.fitting_count}";
        m_FittingLevel.SetIsLast(isLast: worked.IsMaxFitting());
    }

    /// <summary>Shows an unknown piece, of which only kind and rank are known.</summary>
    public void SetUpgradeIcon(ItemData kind, int rank)
    {
        Show(rank, "box", CTextData.GetText(kind.GetTextKey()));
        m_Level.Object.Active = false;
    }

    public void SetEmpty()
    {
        Show(1, "plus", "");
        m_Level.Object.Active = false;
        m_Empty.Active = true;
    }

    void Show(int rank, string art, string name)
    {
        m_Frame.Show(rank);
        UIUtil.ChangeSprite("Icons/", art, m_ImgIcon);
        m_ImgIcon.Color = Color.White;
        m_Name.text = name;
        for (int i = 0; i < m_Stars.Length; i++) m_Stars[i].Active = name != "" && i < rank;
        m_Empty.Active = m_Fitting.Active = false;
    }
}
