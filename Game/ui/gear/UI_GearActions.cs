namespace Plumefrolic;

/// <summary>The actions for a piece of the player's gear. The most likely one is the yellow button.</summary>
public sealed class UI_GearActions : Component
{
    /// <summary>From this rank on, the question before a piece is taken apart mentions the rank.</summary>
    const int MinRankToMention = (int)eITEM_RANK.LEGENDARY;

    public Q4Button m_BtnMain;
    public Q4Text m_TextMain;
    public Q4Button m_BtnRelease;
    public Q4Button m_BtnDestroy;
    public Q4Button m_BtnEnchant;
    public Q4Button m_BtnUpgrade;
    public Q4Button m_BtnFitting;
    public SceneObject m_ItemLock;

    /// <summary>Opens the tickets that change a piece.</summary>
    public SceneObject m_BtnOption;

    ServerItemData gear = ServerItemData.NULL;
    eCHAR_TYPE golfer;
    Action mainAction = static () => { };

    static UI_Gear? Menu => UIWindowManager.Instance?.GetMenu<UI_Gear>();

    GEAR_SIMPLE_INFO GearInfo => Inventory.GetSimpleGearInfo(gear.server_idx);

    public void Show(ServerItemData newGear, eCHAR_TYPE newGolfer)
    {
        (gear, golfer) = (newGear, newGolfer);
        bool isWorn = gear.equip_char_slot != ServerItemData.NOBODY, isMax = gear.IsMaxEnchant(),
            isReadyForUpgrade = Items.IsReadyForUpgrade(gear);
        (string textKey, mainAction) = !isWorn && gear.Fits(golfer) ? ("GOODS_PUT_ON", OnClickEquip) : !isMax
            ? ("GEAR_IMPROVE", OnClickEnchant)
            : isReadyForUpgrade ? ("GEAR_NEXT_RANK", OnClickUpgrade) : ("", (Action)(static () => { }));
        // the second click of a double click must not trigger the button's new action
        if (m_TextMain.TextKey != textKey) Pointers.CancelClicksOn(m_BtnMain.Object);
        m_BtnMain.Object.Active = textKey != "";
        m_TextMain.TextKey = textKey;
        m_BtnMain.Interactable = m_BtnRelease.Interactable = true;
        m_BtnRelease.Object.Active = isWorn;
        m_BtnDestroy.Object.Active = !isWorn;
        m_BtnDestroy.Interactable = gear.is_lock == 0;
        m_BtnEnchant.Object.Active = !isMax && mainAction != OnClickEnchant;
        m_BtnUpgrade.Object.Active = isMax && mainAction != OnClickUpgrade
            && Items.GetGearUpgradeData(gear.itemInfo.type, gear.rank) is { is_open: true };
        m_BtnFitting.Object.Active = gear.enchant_count >= Items.GearDefine.gearFittingLimitEnchantLevel
            && gear.rank >= Items.GearDefine.gearFittingOpenGrade && !gear.IsMaxFitting();
        m_ItemLock.Active = gear.is_lock != 0;
        m_BtnOption.Active = GearOptions.HasAny(gear);
    }

    void Refresh() => Show(gear, golfer);

    public void OnClickMain() => mainAction();

    void OnClickEquip()
    {
        if (Inventory.IsSpecialItemEquip(gear.itemInfo, golfer, gear.itemInfo.type))
        {
            UIWindowManager.Instance?.ShowInstancePopup("GEAR_MENU35");
            return;
        }
        Equip(GearInfo, Inventory.GetSetItems(golfer, gear.itemInfo));
    }

    /// <param name="sets">The gear sets that special gear could join then.</param>
    void Equip(GEAR_SIMPLE_INFO gearInfo, List<SingleGearSetItem> sets)
    {
        if (sets.Count > 1) UIWindowManager.Instance?.ShowSingleGearSetSelect(sets, OnSendEquip);
        else OnSendEquip(sets is [var only] ? only.SetItemData.idx : 0);

        // 0 leaves special gear in its current set
        void OnSendEquip(int set) =>
            Network.GAME_REQ_EQUIP_GEAR(golfer, gearInfo.gearType, gearInfo.itemUniqueId, set).AwaitWithButtonDisabled(m_BtnMain, Refresh);
    }

    /// <summary>
    /// Lets special gear complete another set after a worn piece was upgraded or taken off. It stays in its current set if it is still
    /// needed there.
    /// </summary>
    public void JoinOtherSet()
    {
        if (Golfers.GetHaveCharacterSlot(golfer) is not { WornSpecialGear: > 0 and var specialGear } wearer) return;
        List<SingleGearSetItem> sets = Inventory.GetSetItems(golfer, Inventory.GetHaveItem(specialGear).itemInfo);
        if (sets.Count > 0 && !sets.Exists(set => set.SetItemData.idx == wearer.specialGearGroupId))
            Equip(Inventory.GetSimpleGearInfo(specialGear), sets);
    }

    public void OnClickRelease() =>
        Network.GAME_REQ_RELEASE_GEAR((eCHAR_TYPE)gear.equip_char_slot, GearInfo.gearType, GearInfo.itemUniqueId)
        .AwaitWithButtonDisabled(m_BtnRelease, Refresh, onAnswered: JoinOtherSet);

    public void OnClickEnchant() => Menu?.OnClickEnchant(gear.server_idx);

    public void OnClickUpgrade()
    {
        if (Items.isUpgradeExceptionGear(gear.table_idx)) UIWindowManager.Instance?.ShowInstancePopup("GEAR_UPGRADE_TEXT10");
        else if (gear.is_lock != 0) UIWindowManager.Instance?.ShowInstancePopup("GEAR_UPGRADE_TEXT09");
        else Menu?.OnClickUpgrade(gear.server_idx);
    }

    /// <summary>The first fitting binds gear to a golfer, so nobody may be wearing it.</summary>
    public void OnClickFitting()
    {
        if (gear.equip_char_slot != ServerItemData.NOBODY && gear.fitting_count == 0)
            UIWindowManager.Instance?.ShowInstancePopup("GEAR_FITTING_RELEASE");
        else Menu?.OnClickFitting(gear.server_idx);
    }

    public void OnClickLock() => Network.GAME_REQ_ITEM_LOCK(GearInfo.gearType, GearInfo.itemUniqueId, gear.is_lock == 0).Await();

    public void OnClickOption() => UIWindowManager.Instance?.ShowPopupGearOptionChange();

    public void OnClickDestroy()
    {
        if (Inventory.CheckRoomForCardsIn(gear))
            UIWindowManager.Instance?.ShowPopupGearSell([gear], gear.rank >= MinRankToMention, Question,
                () => Network.GAME_REQ_GEAR_DESTROY([GearInfo]).AwaitWithButtonDisabled(m_BtnDestroy, Refresh));
    }

    string Question => GearText.AddReturnedCards([gear], CTextData.GetTextFormat(
        gear.rank >= MinRankToMention ? "GOODS_TAKE_APART_RARE"
            : "GOODS_TAKE_APART_ASK", GearText.NameAndLevel(gear), CTextData.GetText($"RANK_{gear.rank}")));
}
