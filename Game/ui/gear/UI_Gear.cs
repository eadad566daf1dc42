using System.Collections;

namespace Plumefrolic;

/// <summary>
/// The player's bag: the golfer's gear, all other items, and everything that can be done with them. Only one kind of work is open at a
/// time. Answers of the server update the bag first, and are then shown here.
/// </summary>
public sealed class UI_Gear : UIMenuBase
{
    /// <summary>The tutorial about unbalanced stats.</summary>
    const uint BalanceTipId = 300305;

    const float HammeringDuration = 0.3f, BonusDuration = 1f, BreakingDuration = 0.4f;

    const string InputBlockReason = "GEAR_DESTROY";

    /// <summary>Contains the golfer, the list and the details of the selected item.</summary>
    public SceneObject m_Browse;
    public UI_GearBaseInfo m_BaseInfoPanel;
    public UI_GearGolfer m_CharSelector;
    public UI_GearList m_GearList;

    /// <summary>Contains the details of the selected item. Hidden if the list is empty.</summary>
    public SceneObject m_InfoPanel;
    public UI_GearInfo m_GearInfoPopup;
    public UI_GearActions m_GearActions;
    public UI_SkillCardInfo m_SkillCardInfoPopup;
    public UI_SkillCardActions m_SkillCardActions;
    public UI_ThingInfo m_ThingInfoPopup;

    /// <summary>Covers the golfer while the player chooses a card for a piece of gear.</summary>
    public SceneObject m_SkillCardEquipPanel;
    public Q4Text m_TextSkillCardEquip;

    public UI_GearSell m_SellPanel;
    public UI_SkillCardEnchant m_SkillCardEnchantPanel;

    /// <summary>Shown while gear is taken apart.</summary>
    public SceneObject m_EffDestroy;

    /// <summary>Shown if there are bonus rewards.</summary>
    public SceneObject m_EffDestroyLegend;

    /// <summary>The final blow, which breaks everything.</summary>
    public SceneObject m_EffDestroyImpact;

    eGEAR_STATE mState;

    /// <summary>The item in the details panel; 0 for the golfer's default gear.</summary>
    ulong shownItemIndex;

    /// <summary>The piece for which the player is choosing a card.</summary>
    ulong targetID;

    bool isGearStatUpdated;

    eCHAR_TYPE Golfer => m_CharSelector.Golfer;

    /// <summary>The item in the details panel; null for the golfer's default gear.</summary>
    public ServerItemData? ShownItem => Inventory.GetHaveItem(shownItemIndex) is var item && item != ServerItemData.NULL ? item : null;

    public override Metadata Bookmark => new() { { "TAB_TYPE", m_GearList.CurrentTabType } };

    public eGEAR_STATE GetState() => mState;

    /// <param name="metadata">"CHAR_TYPE" can select the golfer.</param>
    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        (mState, shownItemIndex, targetID, isGearStatUpdated) = (eGEAR_STATE.MAIN, 0, 0, false);
        m_BaseInfoPanel.Picked = OnClickGearEquipInfo;
        m_CharSelector.Changed = RefreshCharacter;
        m_GearList.TabChanged = OnTabChanged;
        m_GearList.m_Tiles.IsChosen = item => item.server_idx == shownItemIndex;
        m_GearList.m_Tiles.GetNote = GetNote;
        m_GearList.m_Tiles.Touched = OnItemTouched;
        m_GearInfoPopup.CardTouched = OnClickSkillCard;
        m_SellPanel.IsHammering = () => m_EffDestroy.Active;

        m_CharSelector.Show(metadata.Get("CHAR_TYPE", Golfers.CurrentCharacter));
        m_BaseInfoPanel.SetData(Golfer);
        LobbyStage.OpenBag(Golfer, speaks: true);
        ITEM_TYPE firstType = metadata.Get("TAB_TYPE", ITEM_TYPE.WOOD);
        m_GearList.SetToggle(firstType);
        SetState(eGEAR_STATE.MAIN);
        SelectWornOrFirst();
    }

    public override void SelectTab(string tab)
    {
        if (mState != eGEAR_STATE.MAIN) OnClickCloseMode();
        if (Enum.TryParse(tab, ignoreCase: true, out ITEM_TYPE kind)) m_GearList.SetToggle(kind);
        SelectWornOrFirst();
    }

    /// <summary>
    /// Sends the team's new strength to the server. New cards keep their mark until the player has looked at each of them.
    /// </summary>
    public override void OnExit()
    {
        Inventory.ClearNewMark();
        CPlayerManager.DeleteOutGameClub();
        UIManager.Instance?.RemoveInputBlock(InputBlockReason);
        if (isGearStatUpdated) Web.GAME_REQ_TEAMMATCH_UPDATE_OVERALL(Golfers.GetPlayerOverall());
        base.OnExit();
    }

    public override void RefreshRender(bool includeInactive)
    {
        base.RefreshRender(includeInactive);
        Refresh();
    }

    /// <summary>The back key closes the bag, or only the sale of gear.</summary>
    public override bool OnTouchBackButton()
    {
        if (mState != eGEAR_STATE.SELL) return true;
        OnClickCloseMode();
        return false;
    }

    void SetState(eGEAR_STATE state)
    {
        mState = state;
        bool isSelling = state is eGEAR_STATE.SELL or eGEAR_STATE.SKILLCARD_SELL, isImprovingCard = state == eGEAR_STATE.SKILLCARD_ENCHANT;
        m_Browse.Active = !isSelling && !isImprovingCard;
        m_SellPanel.Object.Active = isSelling;
        m_SkillCardEnchantPanel.Object.Active = isImprovingCard;
        bool isChoosingCard = state == eGEAR_STATE.SKILLCARD_EQUIP;
        m_SkillCardEquipPanel.Active = isChoosingCard;
        m_GearList.m_BtnSell.Object.Active = !isChoosingCard;
        if (!isChoosingCard) m_GearList.Filter = null;
        LobbyStage.Current?.ShowGolfer(!isSelling && !isImprovingCard);
    }

    public void OnClickCloseMode()
    {
        bool wasChoosingCard = mState == eGEAR_STATE.SKILLCARD_EQUIP;
        SetState(eGEAR_STATE.MAIN);
        if (wasChoosingCard) CloseSkillCardEquipSelect();
        else Refresh();
    }

    /// <summary>Called after any change in the bag.</summary>
    void Refresh()
    {
        m_BaseInfoPanel.SetData(Golfer);
        m_CharSelector.Show(Golfer);
        if (m_SellPanel.Object.Active) m_SellPanel.Refresh();
        else if (m_SkillCardEnchantPanel.Object.Active) m_SkillCardEnchantPanel.Refresh();
        m_GearList.Refresh();
        if (Inventory.GetHaveItem(shownItemIndex) == ServerItemData.NULL) SelectWornOrFirst();
        else SelectItem(shownItemIndex);
    }

    /// <summary>Shows another golfer, and cancels the choice of a card.</summary>
    void RefreshCharacter()
    {
        if (mState == eGEAR_STATE.SKILLCARD_EQUIP) OnClickCloseMode();
        SoundManager.Instance?.PlayGameSE("SE_UI_character", 1f);
        LobbyStage.OpenBag(Golfer);
        m_BaseInfoPanel.SetData(Golfer);
        m_GearList.Refresh();
        SelectWornOrFirst();
    }

    /// <summary>Shows another tab, and cancels the choice of a card.</summary>
    void OnTabChanged()
    {
        if (mState == eGEAR_STATE.SKILLCARD_EQUIP && m_GearList.CurrentTabType != ITEM_TYPE.SKILL_CARD)
        {
            SetState(eGEAR_STATE.MAIN);
            m_GearList.Refresh(resetPosition: true);
        }
        SelectWornOrFirst();
    }

    /// <summary>Selects the golfer's gear of this kind, or else the first item in the list.</summary>
    void SelectWornOrFirst()
    {
        ulong wornGear = Inventory.GetEquipServerIdx(Golfer, m_GearList.CurrentTabType);
        SelectItem(wornGear != 0 ? wornGear : m_GearList.ListedItems is [var first, ..] ? first.server_idx : 0);
    }

    GearNote GetNote(ServerItemData item)
    {
        if (!item.itemInfo.IsGear()) return new GearNote(GearText.Name(item));
        int strength = item.GetOverallStat();
        return new GearNote(GearText.Points(strength), strength > wornGearStrength && item.Fits(Golfer));
    }

    int wornGearStrength;

    void SelectItem(ulong serverIndex)
    {
        shownItemIndex = serverIndex;
        ServerItemData item = Inventory.GetHaveItem(serverIndex);
        if (item.is_new) Inventory.RemoveNewMarkItem(serverIndex);
        ITEM_TYPE kind = m_GearList.CurrentTabType;
        bool isGear = kind is >= ITEM_TYPE.WOOD and <= ITEM_TYPE.GOLF_BALL, isOwned = item != ServerItemData.NULL;
        wornGearStrength = isGear ? Inventory.GetGearItemAbility(Golfer, kind, originStat: true).Sum() : 0;
        m_BaseInfoPanel.CheckEquipItem(kind);
        m_GearList.m_Tiles.ShowMarks();
        ItemData shownGear = isOwned || !isGear ? item.itemInfo : Inventory.GetWornOrDefaultItem(Golfer, kind);
        LobbyStage.Current?.ShowClub(kind, new ClubObject(clubmeshtype: shownGear.ResourceID, clubcolorid: shownGear.ColorID,
            clubeffecttype: item.GetClubEffectType(), effectlevel: item.GetClubEffectLevel()));
        m_InfoPanel.Active = isGear || isOwned;
        m_GearInfoPopup.Object.Active = isGear;
        m_GearActions.Object.Active = isGear && isOwned;
        m_SkillCardInfoPopup.Object.Active = isOwned && item.itemInfo.IsSkillCard();
        m_ThingInfoPopup.Object.Active = isOwned && item.itemInfo.IsInventorySpendType();
        if (isGear && isOwned)
        {
            m_GearInfoPopup.Init(item, Golfer);
            m_GearActions.Show(item, Golfer);
        }
        else if (isGear) m_GearInfoPopup.Init(shownGear, Golfer);
        else if (m_SkillCardInfoPopup.Object.Active) ShowCard(item);
        else if (m_ThingInfoPopup.Object.Active) m_ThingInfoPopup.SetData(item);
    }

    void ShowCard(ServerItemData card)
    {
        m_SkillCardInfoPopup.SetData(card);
        m_SkillCardActions.Show(card, mState == eGEAR_STATE.SKILLCARD_EQUIP ? targetID : 0);
    }

    void OnItemTouched(ServerItemData item)
    {
        if (item.itemInfo.IsGear()) SoundManager.Instance?.PlayGameSE("SE_UI_PopUp03", 1f);
        SelectItem(item.server_idx);
    }

    /// <summary>Lists all gear for the place of the touched piece.</summary>
    void OnClickGearEquipInfo(ITEM_TYPE gearType)
    {
        if (mState == eGEAR_STATE.SKILLCARD_EQUIP) OnClickCloseMode();
        SoundManager.Instance?.PlayGameSE("SE_UI_PopUp03", 1f);
        m_GearList.SetToggle(gearType);
        SelectWornOrFirst();
    }

    /// <summary>Opens the card in the shown piece, or lets the player choose one.</summary>
    void OnClickSkillCard()
    {
        ServerItemData gear = Inventory.GetHaveItem(shownItemIndex);
        if (gear == ServerItemData.NULL) Windows?.ShowInstancePopup("GEAR_CARD_NOT_OWN");
        else if (gear.equip_skillcard_slot == 0) ShowSkillCardEquipSelect(shownItemIndex);
        else
        {
            ulong card = gear.equip_skillcard_slot;
            m_GearList.SetToggle(ITEM_TYPE.SKILL_CARD);
            SelectItem(card);
        }
    }

    public void ShowSkillCardEquipSelect(ulong gear)
    {
        targetID = gear;
        SetState(eGEAR_STATE.SKILLCARD_EQUIP);
        ITEM_TYPE kind = InventoryManager.GetItemType(gear);
        m_TextSkillCardEquip.text = CTextData.GetTextFormat("CARD_PICK_FOR", GearText.Name(Inventory.GetHaveItem(gear)));
        m_GearList.Filter = card => SkillCardRules.Fits(card, kind);
        m_GearList.SetToggle(ITEM_TYPE.SKILL_CARD);
        SelectWornOrFirst();
    }

    /// <summary>Returns to the piece for which a card was being chosen.</summary>
    public void CloseSkillCardEquipSelect() => ShowGear(targetID);

    void ShowGear(ulong gear)
    {
        m_GearList.SetToggle(InventoryManager.GetItemType(gear));
        SelectItem(gear);
    }

    public void CompleteSkillCardEquip()
    {
        isGearStatUpdated = true;
        SoundManager.Instance?.PlayGameSE("SE_UI_install", 1f);
        if (mState == eGEAR_STATE.SKILLCARD_EQUIP) OnClickCloseMode();
    }

    /// <param name="gear">The piece that contained the card.</param>
    public void CompleteSkillCardRelease(ulong gear)
    {
        isGearStatUpdated = true;
        SoundManager.Instance?.PlayGameSE("SE_UI_install", 1f);
        ShowGear(gear);
    }

    /// <summary>Shows the new gear on the golfer.</summary>
    public void CompleteEquip(ulong gear)
    {
        isGearStatUpdated = true;
        SoundManager.Instance?.PlayGameSE("SE_UI_install", 1f);
        m_BaseInfoPanel.SetEquipEffect(gear);
        LobbyStage.OpenBag(Golfer);
    }

    public void CompleteRelease()
    {
        isGearStatUpdated = true;
        LobbyStage.OpenBag(Golfer);
    }

    public void OnClickEnchant(ulong gear) => Windows?.ShowPopupGearEnchant(gear);

    public void OnClickUpgrade(ulong gear) => Windows?.ShowPopupGearUpgrade(gear);

    public void OnClickFitting(ulong gear) => Windows?.ShowPopupGearFitting(gear);

    public void OnClickSkillCardEnchantMode(ulong card)
    {
        m_SkillCardEnchantPanel.Init(card);
        SetState(eGEAR_STATE.SKILLCARD_ENCHANT);
    }

    public void OnClickGearSell()
    {
        m_SellPanel.Init(m_GearList.CurrentTabType);
        SetState(m_GearList.CurrentTabType == ITEM_TYPE.SKILL_CARD ? eGEAR_STATE.SKILLCARD_SELL : eGEAR_STATE.SELL);
    }

    public void ShowResult(GearResult result)
    {
        isGearStatUpdated = true;
        eCHAR_TYPE previousGolfer = Golfer;
        if (result.Kind is eGEAR_STATE.UPGRADE or eGEAR_STATE.RESET) // an upgrade makes a new piece, and a reset may start from its ticket
        {
            // tickets also work on gear that another golfer wears
            if (result.Item.equip_char_slot is not ServerItemData.NOBODY and var wearer) m_CharSelector.Show((eCHAR_TYPE)wearer);
            m_GearList.SetToggle(InventoryManager.GetItemType(result.ServerIndex));
            shownItemIndex = result.ServerIndex;
        }
        Refresh();
        // the driver may be another one, or glow differently
        if (Golfer != previousGolfer || Inventory.GetEquipServerIdx(Golfer, ITEM_TYPE.WOOD) == result.ServerIndex)
            LobbyStage.OpenBag(Golfer);
        if (result.Ticket == eTICKET_TYPE.GEAR_ENCHANT_INIT) Windows?.ShowPopupGearEnchantInitResult(result.ServerIndex);
        else if (result.Ticket == eTICKET_TYPE.GEAR_FITTING_INIT) Windows?.ShowPopupGearFittingInitResult(result.ServerIndex);
        else Windows?.ShowPopupGearResult(result);
    }

    /// <summary>Closes the work's window if no further step is possible, and tells the player so.</summary>
    public void CloseResult(GearResult result)
    {
        ServerItemData item = Inventory.GetHaveItem(result.ServerIndex);
        bool isOneOfManySteps = result.Kind is eGEAR_STATE.ENCHANT or eGEAR_STATE.SKILLCARD_ENCHANT or eGEAR_STATE.FITTING;
        if (isOneOfManySteps && item != ServerItemData.NULL && !result.IsAtLastLevel) return;
        Windows?.GetPopup<UI_GearEnchant>()?.OnClose();
        Windows?.GetPopup<UI_GearUpgrade>()?.OnClose();
        Windows?.GetPopup<UI_GearFitting>()?.OnClose();
        Windows?.GetPopup<UI_GearReset>()?.OnClose();
        if (mState == eGEAR_STATE.SKILLCARD_ENCHANT) OnClickCloseMode();
        if (result.Kind == eGEAR_STATE.UPGRADE) m_GearActions.JoinOtherSet();
        bool isAtLastLevel = result.Kind == eGEAR_STATE.ENCHANT ? item.rank < Items.GearDefine.gearMaxRank
            : result.Kind is eGEAR_STATE.FITTING or eGEAR_STATE.SKILLCARD_ENCHANT;
        if (isAtLastLevel && item != ServerItemData.NULL)
            Windows?.ShowInstancePopup("CHARACTER_MENU03");
    }

    public void CompleteGearDestroy(sGAME_ANS_GEAR_DESTROY answer) => StartRoutine(PlayDestruction(answer));

    /// <summary>Plays the hammering, which takes longer for more gear, and then shows the rewards.</summary>
    IEnumerator PlayDestruction(sGAME_ANS_GEAR_DESTROY answer)
    {
        bool hasBonus = answer.bonusRewardItems.Count > 0;
        m_EffDestroy.Active = true;
        UIManager.Instance?.AddInputBlock(InputBlockReason); // a player who left now would miss the rewards
        SoundManager.Instance?.PlayGameSE("SE_UI_Gear_Destroy_Inprogress01", 1f);
        yield return Wait.Seconds(UI_GearSell.GetFadeDelay(answer.gearItems.Count) + HammeringDuration);
        if (hasBonus)
        {
            SoundManager.Instance?.PlayGameSE("SE_UI_Gear_Destroy_Inprogress02", 1f);
            m_EffDestroyLegend.Active = true;
            Windows?.ShowInstancePopup("GEAR_DESTROY_BONUS");
            yield return Wait.Seconds(BonusDuration);
        }
        m_EffDestroyImpact.Active = true;
        yield return Wait.Seconds(BreakingDuration);
        m_EffDestroy.Active = m_EffDestroyLegend.Active = m_EffDestroyImpact.Active = false;
        UIManager.Instance?.RemoveInputBlock(InputBlockReason);
        Windows?.ShowPopupGearSellResult(answer.rewardItems, answer.bonusRewardItems,
            [.. answer.skillCardUniqueIds.Select(static card => InventoryManager.GetServerIndex(card, ITEM_TYPE.SKILL_CARD))]);
    }

    /// <summary>Shows the rewards without any hammering.</summary>
    public void CompleteSkillCardDestroy(sGAME_ANS_SKILL_CARD_DESTROY answer)
    {
        SoundManager.Instance?.PlayGameSE("SE_UI_sellcoin", 1f);
        Windows?.ShowPopupSkillCardSellResult(answer.rewardItems);
    }

    /// <summary>Lets the money fly from the sold item to its counter in a separate bar, because the popup covers the top bar.</summary>
    public void CompleteGearScrollSell(eITEM_TYPE money, int gain)
    {
        Windows?.GetPopup<UI_GearScrollSell>()?.OnClose();
        Windows?.ShowMoneyBarPopup([new MoneyEffectData(CConst.ItemTypeToTopbarItem(money), gain, m_ThingInfoPopup.m_ImgIcon.Rect)]);
    }

    public void OnClickSimulateBtn() => Windows?.ShowGearSimulation(Golfer);

    public void OnClickBalanceWarnigBtn() => Windows?.ShowGameTipPopup(BalanceTipId);

    public void OnClickGearBook() => Windows?.ShowGachaGearSetInfo();

    /// <summary>Shows the items of all golfers together.</summary>
    public void OnClickAll() => Windows?.ShowMenuPopup(PathData.UI_PREFAB_PATH, nameof(UI_Bag), null);
}
