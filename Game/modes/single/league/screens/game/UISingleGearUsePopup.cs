namespace Plumefrolic;

/// <summary>Lets the player choose between the lent gear and the golfer's own.</summary>
public sealed class UISingleGearUsePopup : UIPopupBase
{
    public Image m_CharImg;

    /// <summary>The golfer's stats, as they are with the chosen piece.</summary>
    public Q4Text[] m_CharStats;
    public UISingleGearUseItem m_EquipItem;
    public UISingleGearUseItem m_SingleGearItem;

    bool usesLentGear;

    /// <summary>The golfer's stats without either piece, then what each brings; in tenths.</summary>
    int[] baseStats, ownGearStats, lentGearStats;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        if (LeagueGear.m_GearData is not { } gear) return;
        eCHAR_TYPE golfer = Golfers.GetCharacterDeck(eDeckType.singlegame)[0];
        InventoryManager inventory = Inventory;
        ownGearStats = inventory.GetGearItemAbility(golfer, gear.GearGroup.type, originStat: true);
        lentGearStats = gear.GearGroup.StatsAt(gear.Level);
        baseStats = [.. Golfers.GetCharacterStat(golfer).Zip(ownGearStats, static (total, gearStat) => total - gearStat)];
        UIUtil.ShowGolferIcon(golfer, m_CharImg);
        int highestStat = Math.Max(ownGearStats.Max(), lentGearStats.Max());
        int equippedGearId = inventory.GetEquipItemTableID(golfer, gear.GearGroup.type);
        string defaultPicture = LeagueGear.FindLook(gear.GearGroup.type, 1)?.img_icon ?? "bag";
        m_EquipItem.SetData(equippedGearId > 0 ? CUtil.GetRewardIconImageName(eITEM_TYPE.GEAR, equippedGearId, 0) : defaultPicture,
            ownGearStats, highestStat, Choose);
        m_SingleGearItem.SetData(gear.Look?.img_icon ?? "bag", lentGearStats, highestStat, Choose);
        Choose(League.m_data.Season.UsesGear ? m_SingleGearItem : m_EquipItem);
    }

    void Choose(UISingleGearUseItem item)
    {
        usesLentGear = item == m_SingleGearItem;
        m_EquipItem.SetSelect(!usesLentGear);
        m_SingleGearItem.SetSelect(usesLentGear);
        int[] gearStats = usesLentGear ? lentGearStats : ownGearStats;
        for (int i = 0; i < m_CharStats.Length; i++) m_CharStats[i].text = $"{(baseStats[i] + gearStats[i]) / CharacterStats.Point}";
    }

    public void OnClickSelect()
    {
        League.m_data.Season.UsesGear = usesLentGear;
        League.Save();
        OnClose();
        Windows.GetMenu<UI_SingleModeOpen>()?.Refresh();
    }
}
