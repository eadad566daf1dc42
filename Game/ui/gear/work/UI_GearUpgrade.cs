namespace Plumefrolic;

/// <summary>Upgrades a piece at its highest level to the next rank. The new piece is random, but all possible ones can be viewed.</summary>
public sealed class UI_GearUpgrade : GearWorkPopup
{
    public UI_GearFace m_BaseGear;
    public UI_GearFace m_NextGear;
    public Q4Text m_TextUpgradeDesc;
    public SceneObject m_SkillCard;
    public Image m_ImgSkillCard;
    public Q4Text m_TextSkillCard;
    public UI_GearPay m_BtnUpgrade;

    protected override void Refresh()
    {
        m_BaseGear.SetData(Gear);
        m_NextGear.SetUpgradeIcon(Gear.itemInfo, Gear.rank + 1);
        m_TextUpgradeDesc.text = CTextData.GetTextFormat("GEAR_UPGRADE_TEXT07",
            string.Join(", ", Items.GetUpgradeResults(Gear.itemInfo).Select(static item => CTextData.GetText(item.name))));
        m_SkillCard.Active = Gear.equip_skillcard_slot != 0;
        if (m_SkillCard.Active)
        {
            ServerItemData card = Inventory.GetHaveItem(Gear.equip_skillcard_slot);
            UIUtil.ChangeSprite("Icons/", card.itemInfo.path, m_ImgSkillCard);
            m_TextSkillCard.text = CTextData.GetTextFormat("GEAR_CARD_STAYS", GearText.Name(card));
        }
        m_BtnUpgrade.Show(Items.GetGearUpgradeData(Gear.itemInfo.type, Gear.rank)?.Prices ?? [], Items.IsReadyForUpgrade(Gear));
    }

    public void OnPercentageInfo()
    {
        List<ItemData> results = Items.GetUpgradeResults(Gear.itemInfo);
        UIWindowManager.Instance?.ShowMessagePopup(string.Join('\n', results
            .Select(item => CTextData.GetTextFormat("GEAR_ODDS_OF", CTextData.GetText(item.name), $"{100f / results.Count:0.#}"))));
    }

    /// <summary>A touch on the unknown piece asks for confirmation, if the player can pay.</summary>
    public void OnClickNextGear()
    {
        if (m_BtnUpgrade.m_Button.Interactable) Windows.ShowGearUpgradeMessagePopup(GearIndex, OnClickUpgrade);
    }

    public void OnClickUpgrade() =>
        Network.GAME_REQ_GEAR_UPGRADE(Inventory.GetSimpleGearInfo(GearIndex)).AwaitWithButtonDisabled(m_BtnUpgrade.m_Button, Refresh);
}
