namespace Plumefrolic;

/// <summary>Lets the player choose between the lent gear and the golfer's own.</summary>
public sealed class UISingleGearUsePopup : UIPopupBase
{
    public UISingleGearUseItem m_EquipItem;
    public UISingleGearUseItem m_SingleGearItem;

    bool usesLent;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        if (LeagueGear.m_GearData is not { } gear) return;
        eCHAR_TYPE golfer = Golfers.GetCharacterDeck(eDeckType.singlegame)[0];
        InventoryManager inventory = Bag;
        int[] own = inventory.GetGearItemAbility(golfer, gear.GearGroup.type, originStat: true), lent = gear.GearGroup.StatsAt(gear.Level);
        int best = Math.Max(own.Max(), lent.Max());
        int worn = inventory.GetEquipItemTableID(golfer, gear.GearGroup.type);
        string usual = LeagueGear.LookOf(gear.GearGroup.type, 1)?.img_icon ?? "bag";
        m_EquipItem.SetData(worn > 0 ? CUtil.GetRewardIconImageName(eITEM_TYPE.GEAR, worn, 0) : usual, own, best, Choose);
        m_SingleGearItem.SetData(gear.Look?.img_icon ?? "bag", lent, best, Choose);
        Choose(League.m_data.Season.UsesGear ? m_SingleGearItem : m_EquipItem);
    }

    void Choose(UISingleGearUseItem item)
    {
        usesLent = item == m_SingleGearItem;
        m_EquipItem.SetSelect(!usesLent);
        m_SingleGearItem.SetSelect(usesLent);
    }

    public void OnClickSelect()
    {
        League.m_data.Season.UsesGear = usesLent;
        League.Save();
        OnClose();
        Windows.GetMenu<UI_SingleModeOpen>()?.Refresh();
    }
}
