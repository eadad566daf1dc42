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
    int[] bare, own, lent;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        if (LeagueGear.m_GearData is not { } gear) return;
        eCHAR_TYPE golfer = Golfers.GetCharacterDeck(eDeckType.singlegame)[0];
        InventoryManager inventory = Bag;
        own = inventory.GetGearItemAbility(golfer, gear.GearGroup.type, originStat: true);
        lent = gear.GearGroup.StatsAt(gear.Level);
        bare = [.. Golfers.GetCharacterStat(golfer).Zip(own, static (all, piece) => all - piece)];
        UIUtil.ShowGolferIcon(golfer, m_CharImg);
        int best = Math.Max(own.Max(), lent.Max());
        int worn = inventory.GetEquipItemTableID(golfer, gear.GearGroup.type);
        string usual = LeagueGear.LookOf(gear.GearGroup.type, 1)?.img_icon ?? "bag";
        m_EquipItem.SetData(worn > 0 ? CUtil.GetRewardIconImageName(eITEM_TYPE.GEAR, worn, 0) : usual, own, best, Choose);
        m_SingleGearItem.SetData(gear.Look?.img_icon ?? "bag", lent, best, Choose);
        Choose(League.m_data.Season.UsesGear ? m_SingleGearItem : m_EquipItem);
    }

    void Choose(UISingleGearUseItem item)
    {
        usesLentGear = item == m_SingleGearItem;
        m_EquipItem.SetSelect(!usesLentGear);
        m_SingleGearItem.SetSelect(usesLentGear);
        int[] chosen = usesLentGear ? lent : own;
        for (int i = 0; i < m_CharStats.Length; i++) m_CharStats[i].text = $"{(bare[i] + chosen[i]) / CharacterStats.Point}";
    }

    public void OnClickSelect()
    {
        League.m_data.Season.UsesGear = usesLentGear;
        League.Save();
        OnClose();
        Windows.GetMenu<UI_SingleModeOpen>()?.Refresh();
    }
}
