namespace Plumefrolic;

/// <summary>Improves a piece by a level, or transfers the levels of another piece to it.</summary>
public sealed class UI_GearEnchant : GearWorkPopup
{
    public UITabs m_Tabs;
    public SceneObject toggleTransfer;
    public SceneObject toggleTransferLock;

    // Improvement by a level
    public UIRankFrame m_Frame;
    public Image m_ImgIcon;
    public Q4Text m_TextBaseGearName;
    public SceneObject[] m_Stars;
    public Q4Text m_TextCurrentEnchantCount;
    public Lettering m_TextNextEnchantCount;
    public Lettering m_TextStatChange;
    public UI_GearStatLine m_Stats;
    public UI_GearPay m_BtnEnchant;

    // Transfer from another piece
    public UI_GearFace m_TransferMatGear;
    public UI_GearFace m_TransferBaseGear;
    public UI_GearFace m_TransferResultGear;

    /// <summary>The strength of each of the three pieces. The one that is used up may be the strongest.</summary>
    public Q4Text[] m_TextOverall;
    public UI_GearStatLine m_TransferStats;
    public SceneObject m_IsUsedUp;
    public SceneObject m_TransferMatGearChangeBtn;
    public SceneObject m_TransferTip;
    public SceneObject m_ReturnSkillCard;
    public Image m_ImgSkillCard;
    public Q4Text m_TextSkillCard;
    public UI_GearPay m_BtnTransfer;

    ulong materialIndex;

    ServerItemData Material => Inventory.GetHaveItem(materialIndex);

    /// <summary>Whether the piece can no longer receive levels, because it has too many itself.</summary>
    bool IsAboveTransferLevel => Gear.enchant_count > Items.GearDefine.gearTransferLimitEnchantLevel;

    bool IsWorn => Gear.equip_char_slot != ServerItemData.NOBODY;

    protected override void Refresh()
    {
        toggleTransfer.Active = Gear.rank >= Items.GearDefine.gearTransferOpenGrade;
        toggleTransferLock.Active = toggleTransfer.Active && (IsAboveTransferLevel || IsWorn);
        if (toggleTransferLock.Active) m_Tabs.Current = 0;
        ShowNextLevel();
        ShowTransfer();
    }

    void ShowNextLevel()
    {
        m_Frame.Show(Gear.rank);
        UIUtil.ChangeSprite("Icons/", Gear.itemInfo.path, m_ImgIcon);
        m_TextBaseGearName.TextKey = Gear.itemInfo.name;
        UIUtil.ShowFirst(m_Stars, Gear.rank);
        m_Stats.Show(Gear.GetTotalStat());
        GearEnchantData? next = Gear.IsMaxEnchant() ? null
            : Items.GetGearEnchantData(Gear.itemInfo.type, Gear.rank, Gear.enchant_count + 1);
        m_TextCurrentEnchantCount.text = $"+{Gear.enchant_count}";
        m_TextNextEnchantCount.Content = $"+{Gear.enchant_count + (next is null ? 0 : 1)}";
        m_TextStatChange.Content = $"▲{GearText.Points(next?.enchantStat ?? 0)}";
        m_BtnEnchant.Show(next?.Prices ?? [], isReady: next is not null);
    }

    public void OnClickEnchant() =>
        Network.GAME_REQ_GEAR_ENCHANT(Inventory.GetSimpleGearInfo(GearIndex)).AwaitWithButtonDisabled(m_BtnEnchant.m_Button, Refresh);

    /// <summary>Shows the chances of each stat. An improvement never fails, but the stats that increase are random.</summary>
    public void OnPercentageInfo()
    {
        int[] baseStats = Gear.GetBaseStat();
        UIWindowManager.Instance?.ShowMessagePopup(string.Join('\n', baseStats.Index().Where(static stat => stat.Item > 0)
            .Select(stat =>
                CTextData.GetTextFormat("GEAR_ODDS_OF", GearText.StatName((eABILITY_TYPE)stat.Index),
                    $"{100f * stat.Item / baseStats.Sum():0.#}"))
            .Prepend(CTextData.GetText("GEAR_ENCHANT_ODDS"))));
    }

    /// <summary>Drops the chosen piece if it is no longer suitable, for example after an improvement.</summary>
    void ShowTransfer()
    {
        if (!Materials.Contains(Material)) materialIndex = 0;
        bool hasMaterial = materialIndex != 0;
        m_TransferBaseGear.SetData(Gear);
        m_IsUsedUp.Active = m_TransferMatGearChangeBtn.Active = hasMaterial;
        m_TransferTip.Active = !hasMaterial;
        m_TransferResultGear.Object.Active = m_TransferStats.Object.Active = hasMaterial;
        m_ReturnSkillCard.Active = hasMaterial && Material.equip_skillcard_slot != 0;
        foreach (Q4Text overall in m_TextOverall) overall.Object.Active = hasMaterial;
        if (!hasMaterial)
        {
            m_TransferMatGear.SetEmpty();
            // the amount depends on the levels, but the kind of price is known
            m_BtnTransfer.Show([.. (Items.GetGearTransferData(Gear.rank, 1)?.Prices ?? [])
                .Select(static price => price with { Count = 0 })], isReady: false);
            return;
        }
        m_TransferMatGear.SetData(Material);
        m_TransferResultGear.SetData(Gear, Material);
        int[] statsAfter = GetStatsAfterTransfer();
        m_TransferStats.Show(statsAfter, Gear.GetTotalStat());
        int[] strengths = [Material.GetOverallStat(), Gear.GetOverallStat(), statsAfter.Sum()];
        for (int i = 0; i < strengths.Length; i++)
            m_TextOverall[i].text = CTextData.GetTextFormat("GEAR_IN_ALL", GearText.Points(strengths[i]));
        if (m_ReturnSkillCard.Active)
        {
            UIUtil.ChangeSprite("Icons/", Inventory.GetHaveItem(Material.equip_skillcard_slot).itemInfo.path, m_ImgSkillCard);
            m_TextSkillCard.text = GearText.GetReturnedCardsText([Material]);
        }
        m_BtnTransfer.Show(Items.GetGearTransferData(Material.rank, Material.enchant_count)?.Prices ?? []);
    }

    List<ServerItemData> Materials => Inventory.GetTransferMatList(Gear.rank, Gear.enchant_count, Gear.itemInfo.type);

    int[] GetStatsAfterTransfer()
    {
        int[] stats = Gear.GetBaseStat(), card = Gear.GetSkillCardStat();
        for (int i = 0; i < stats.Length; i++)
            stats[i] += card[i] + Material.gear_rank_abt[i] + Material.gear_enchant_abt[i] + Material.gear_fitting_abt[i];
        return stats;
    }

    public void OnClickTransferLock()
    {
        if (IsAboveTransferLevel) UIWindowManager.Instance?.ShowInstancePopupText(
            CTextData.GetTextFormat("GEAR_ENCHANT_TEXT14", Items.GearDefine.gearTransferLimitEnchantLevel));
        else if (IsWorn) UIWindowManager.Instance?.ShowInstancePopup("GEAR_TRANSFER_ENCHANT_DESC");
    }

    public void OnClickSelectTransferMat() => UIWindowManager.Instance?.ShowGearTransferSelectPopup(GearIndex);

    public void SetTransferMaterial(ulong newMaterial)
    {
        materialIndex = newMaterial;
        ShowTransfer();
    }

    public void OnClickTransfer()
    {
        if (Inventory.CheckRoomForCardsIn(Material)) UIWindowManager.Instance?.ShowGearTransferMessagePopup(GearIndex, materialIndex, () =>
            Network.GAME_REQ_GEAR_TRANSFER(Inventory.GetSimpleGearInfo(GearIndex), Inventory.GetSimpleGearInfo(materialIndex))
                .AwaitWithButtonDisabled(m_BtnTransfer.m_Button, Refresh));
    }
}
