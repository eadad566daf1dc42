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

    public void SetData(ServerItemData shownItem) => SetData(shownItem, shownItem);

    /// <param name="levelSource">The item whose levels and fitting are shown.</param>
    public void SetData(ServerItemData shownItem, ServerItemData levelSource)
    {
        ItemData item = shownItem.itemInfo;
        Show(item.IsGear() ? shownItem.rank : (int)item.rank, item.path, GearText.Name(shownItem));
        m_TextEnchant.text = item.IsSkillCard() ? CTextData.GetTextFormat("CARD_LEVEL", levelSource.enchant_count)
            : $"+{levelSource.enchant_count}";
        m_Level.Object.Active = levelSource.enchant_count > 0;
        m_Level.SetLevelColor(isMaximum: levelSource.IsMaxEnchant());
        if (levelSource.fitting_count == 0) return;
        m_Fitting.Active = true;
        UIUtil.ShowGolferIcon((eCHAR_TYPE)levelSource.fitting_char_slot, m_ImgFittingChar);
        m_TextFittingLevel.text = $"+{levelSource.fitting_count}";
        m_FittingLevel.SetLevelColor(isMaximum: levelSource.IsMaxFitting());
    }

    /// <summary>Shows an unknown piece, of which only kind and rank are known.</summary>
    public void SetUpgradeIcon(ItemData gear, int rank)
    {
        Show(rank, "box", CTextData.GetText(gear.GetTextKey()));
        m_Level.Object.Active = false;
    }

    public void SetEmpty()
    {
        Show(1, "plus", "");
        m_Level.Object.Active = false;
        m_Empty.Active = true;
    }

    void Show(int rank, string icon, string name)
    {
        m_Frame.Show(rank);
        UIUtil.ChangeSprite("Icons/", icon, m_ImgIcon);
        m_ImgIcon.Color = Color.White;
        m_Name.text = name;
        for (int i = 0; i < m_Stars.Length; i++) m_Stars[i].Active = name != "" && i < rank;
        m_Empty.Active = m_Fitting.Active = false;
    }
}
