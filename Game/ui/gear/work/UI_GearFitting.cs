namespace Plumefrolic;

/// <summary>
/// Fits a piece to one golfer, who becomes the only one who can wear it. The result is random unless another piece of the same set is used
/// up.
/// </summary>
public sealed class UI_GearFitting : GearWorkPopup
{
    public UI_GearFace m_EnchantBaseGear;
    public Q4Text m_TextCurrentEnchantCount;
    public Lettering m_TextNextEnchantCount;
    public UI_GearStatLine m_Stats;
    public Q4Text m_TextMajorStatChange;
    public Q4Text m_TextBonusStatChange;
    public UI_GearGolferPick m_CharacterSelect;
    public Q4Text m_TextFittingCharacter;

    /// <summary>The choice between a random result and another piece.</summary>
    public UITabs m_Material;
    public Q4Text m_MatGearNameText;

    /// <summary>The piece that is used up, shown because others may have the same name.</summary>
    public UI_GearFace m_MatGear;
    public SceneObject m_MatGearChangeBtn;
    public UI_GearPay m_BtnFitting;
    public Color m_Enough;
    public Color m_Short;

    /// <summary>
    /// The piece that is used up; 0 for a random result, null until the player has chosen. The choice is made again for each step, because
    /// both cost more than gold.
    /// </summary>
    ulong? material;

    /// <summary>The piece's fitting level when the window was last updated.</summary>
    int shownLevel;

    eCHAR_TYPE BoundGolfer => (eCHAR_TYPE)Gear.fitting_char_slot;

    List<ServerItemData> Materials => Inventory.GetFittingMatList(GearIndex, Gear.itemInfo.gearInfo.setGroupID);

    protected override void Refresh()
    {
        if (shownLevel != Gear.fitting_count || material is > 0 and var piece && !Materials.Contains(Inventory.GetHaveItem(piece)))
            material = null;
        shownLevel = Gear.fitting_count;
        ShowMaterial();
        m_EnchantBaseGear.SetData(Gear);
        m_TextCurrentEnchantCount.text = $"+{Gear.fitting_count}";
        m_TextNextEnchantCount.Content = $"+{Gear.fitting_count + 1}";
        m_Stats.Show(Gear.GetTotalStat());
        m_CharacterSelect.Changed = Refresh;
        m_CharacterSelect.Show(BoundGolfer);
        m_TextFittingCharacter.text = m_CharacterSelect.Caption;
        ShowStep(Items.GetGearFittingData(Gear.itemInfo.type, Gear.rank, Gear.fitting_count + 1),
            m_CharacterSelect.Golfer != eCHAR_TYPE.NONE);
    }

    void ShowMaterial()
    {
        if (material is { } piece) m_Material.Current = piece > 0 ? 1 : 0;
        else m_Material.DeselectAll();
    }

    void ShowStep(GearFittingData? nextFitting, bool hasGolfer)
    {
        GearFittingBonusStatData? randomBonus = Items.GetGearFittingBonusStatData(Gear.itemInfo.type, Gear.rank, Gear.fitting_count + 1);
        m_TextMajorStatChange.text = nextFitting is null ? ""
            : $"▲{GearText.Points(nextFitting.stat)} {GearText.StatName(nextFitting.statType)}";
        string maxBonus = GearText.Points(randomBonus?.maxStat ?? 0);
        m_TextBonusStatChange.text = randomBonus is null ? "" : material > 0 ? $"▲{maxBonus}"
            : $"▲{GearText.Points(randomBonus.minStat)}~{maxBonus}";
        m_MatGearNameText.text = GetMaterialText(nextFitting);
        m_MatGear.Object.Active = m_MatGearChangeBtn.Active = material > 0;
        if (material > 0) m_MatGear.SetData(Inventory.GetHaveItem(material.Value));
        m_MatGearNameText.Color = material != 0 || nextFitting?.SubstitutePrice.IsAffordable != false ? m_Enough : m_Short;
        m_BtnFitting.Show(nextFitting?.Prices ?? [], nextFitting is not null && hasGolfer
            && (material > 0 || material == 0 && nextFitting.SubstitutePrice.IsAffordable));
    }

    /// <summary>Asks for the choice, or says what it uses up: a piece, or the price of a random result.</summary>
    string GetMaterialText(GearFittingData? nextFitting)
    {
        if (material is > 0 and var piece) return GetUsedPieceText(Inventory.GetHaveItem(piece));
        if (nextFitting is null) return "";
        if (material is null) return CTextData.GetText("GEAR_FITTING_HOW");
        string price = CUtil.GetItemName(nextFitting.SubstitutePrice.Kind, nextFitting.SubstitutePrice.Id,
            nextFitting.SubstitutePrice.Count);
        return $"{CTextData.GetTextFormat("GEAR_FITTING_PAYS", price)} {nextFitting.SubstitutePrice.OwnedText}";
    }

    static string GetUsedPieceText(ServerItemData piece) =>
        $"{CTextData.GetTextFormat("GEAR_FITTING_USES", GearText.NameAndLevel(piece))} {GearText.GetReturnedCardsText([piece])}".TrimEnd();

    /// <summary>Selects a random result, or lets the player choose a piece.</summary>
    public void OnClickMaterial(int tab)
    {
        if (tab == 0)
        {
            material = 0;
            Refresh();
            return;
        }
        ShowMaterial();
        OnClickSelectSecondMat();
    }

    public void OnClickSelectSecondMat() => UIWindowManager.Instance?.ShowPopupGearFittingMatSelect(GearIndex);

    public void SetMaterial(ulong piece)
    {
        material = piece;
        Refresh();
    }

    public void OnPercentageInfo() => UIWindowManager.Instance?.ShowMessagePopup(string.Join('\n',
        Items.GetFittingChances(Gear.itemInfo.type, Gear.rank, Gear.fitting_count + 1)
            .Select(static chance => CTextData.GetTextFormat("GEAR_ODDS_OF", $"+{GearText.Points(chance.Key)}", $"{chance.Value:0.#}"))));

    public void OnClickFitting()
    {
        if (material is > 0 and var piece && !Inventory.CheckRoomForCardsIn(Inventory.GetHaveItem(piece))) return;
        if (Gear.fitting_count > 0) ConfirmFitting();
        else UIWindowManager.Instance?.ShowGearFittingMessagePopup(m_CharacterSelect.Golfer, ConfirmFitting);
    }

    void ConfirmFitting() =>
        Network.GAME_REQ_GEAR_FITTING(m_CharacterSelect.Golfer, Inventory.GetSimpleGearInfo(GearIndex), material is > 0 and var piece
            ? Inventory.GetSimpleGearInfo(piece) : null)
        .AwaitWithButtonDisabled(m_BtnFitting.m_Button, Refresh);
}
