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
    int asked;

    eCHAR_TYPE Bound => (eCHAR_TYPE)Gear.fitting_char_slot;

    List<ServerItemData> Materials => Bag.GetFittingMatList(BaseGear, Gear.itemInfo.gearInfo.setGroupID);

    protected override void Refresh()
    {
        if (asked != Gear.fitting_count || material is > 0 and var piece && !Materials.Contains(Bag.GetHaveItem(piece))) material = null;
        asked = Gear.fitting_count;
        ShowMaterial();
        m_EnchantBaseGear.SetData(Gear);
        m_TextCurrentEnchantCount.text = $"+{Gear.fitting_count}";
        m_TextNextEnchantCount.Content = $"+{Gear.fitting_count + 1}";
        m_Stats.Show(Gear.GetTotalStat());
        m_CharacterSelect.Changed = Refresh;
        m_CharacterSelect.Show(Bound);
        m_TextFittingCharacter.text = m_CharacterSelect.Words;
        ShowStep(Items.GetGearFittingData(Gear.itemInfo.type, Gear.rank, Gear.fitting_count + 1),
            m_CharacterSelect.Golfer != eCHAR_TYPE.NONE);
    }

    void ShowMaterial()
    {
        if (material is { } piece) m_Material.Current = piece > 0 ? 1 : 0;
        else m_Material.Clear();
    }

    void ShowStep(GearFittingData? step, bool hasGolfer)
    {
        GearFittingBonusStatData? luck = Items.GetGearFittingBonusStatData(Gear.itemInfo.type, Gear.rank, Gear.fitting_count + 1);
        m_TextMajorStatChange.text = step is null ? "" : $"▲{GearText.Points(step.stat)} {GearText.Stat(step.statType)}";
        string max = GearText.Points(luck?.maxStat ?? 0);
        m_TextBonusStatChange.text = luck is null ? "" : material > 0 ? $"▲{max}" : $"▲{GearText.Points(luck.minStat)}~{max}";
        m_MatGearNameText.text = GetMaterialText(step);
        m_MatGear.Object.Active = m_MatGearChangeBtn.Active = material > 0;
        if (material > 0) m_MatGear.SetData(Bag.GetHaveItem(material.Value));
        m_MatGearNameText.Color = material != 0 || step?.Luck.IsAffordable != false ? m_Enough : m_Short;
        m_BtnFitting.Show(step?.Prices ?? [], step is not null && hasGolfer && (material > 0 || material == 0 && step.Luck.IsAffordable));
    }

    /// <summary>Asks for the choice, or says what it uses up: a piece, or the price of a random result.</summary>
    string GetMaterialText(GearFittingData? step)
    {
        if (material is > 0 and var piece) return UsesUp(Bag.GetHaveItem(piece));
        if (step is null) return "";
        if (material is null) return CTextData.GetText("GEAR_FITTING_HOW");
        string price = CUtil.GetItemName(step.Luck.Kind, step.Luck.Id, step.Luck.Count);
        return $"{CTextData.GetTextFormat("GEAR_FITTING_PAYS", price)} {step.Luck.OwnedText}";
    }

    static string UsesUp(ServerItemData piece) =>
        $"{CTextData.GetTextFormat("GEAR_FITTING_USES", GearText.NameAndLevel(piece))} {GearText.GetKeptCardsText([piece])}".TrimEnd();

    /// <summary>Selects a random result, or lets the player choose a piece.</summary>
    public void OnClickMaterial(int way)
    {
        if (way == 0)
        {
            material = 0;
            Refresh();
            return;
        }
        ShowMaterial();
        OnClickSelectSecondMat();
    }

    public void OnClickSelectSecondMat() => UIWindowManager.Instance?.ShowPopupGearFittingMatSelect(BaseGear);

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
        if (material is > 0 and var piece && !Bag.CheckRoomForCardsIn(Bag.GetHaveItem(piece))) return;
        if (Gear.fitting_count > 0) ConfirmFitting();
        else UIWindowManager.Instance?.ShowGearFittingMessagePopup(m_CharacterSelect.Golfer, ConfirmFitting);
    }

    void ConfirmFitting() =>
        Network.GAME_REQ_GEAR_FITTING(m_CharacterSelect.Golfer, Bag.GetSimpleGearInfo(BaseGear), material is > 0 and var piece
            ? Bag.GetSimpleGearInfo(piece) : null)
        .AwaitWithButtonDisabled(m_BtnFitting.m_Button, Refresh);
}
