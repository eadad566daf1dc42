using System.Collections;

namespace Plumefrolic;

/// <summary>
/// The player's bag: what a golfer wears, what else there is, and all that can be done with it. It is open for one thing at a time;
/// whatever the server answers reaches the bag first and then shows here.
/// </summary>
public sealed class UI_Gear : UIMenuBase
{
    /// <summary>The lesson about stats that don't go together.</summary>
    const uint LessonOnBalance = 300305;

    const float Hammering = 0.3f, Marvelling = 1f, Bursting = 0.4f;

    const string TakingApart = "GEAR_DESTROY";

    /// <summary>What the player looks through: a golfer, a list and one thing of it.</summary>
    public SceneObject m_Browse;
    public UI_GearBaseInfo m_BaseInfoPanel;
    public UI_GearGolfer m_CharSelector;
    public UI_GearList m_GearList;

    /// <summary>Holds what is told of one thing. There is none where the list is empty.</summary>
    public SceneObject m_InfoPanel;
    public UI_GearInfo m_GearInfoPopup;
    public UI_GearActions m_GearActions;
    public UI_SkillCardInfo m_SkillCardInfoPopup;
    public UI_SkillCardActions m_SkillCardActions;
    public UI_ThingInfo m_ThingInfoPopup;

    /// <summary>Over the golfer while a piece waits for a card.</summary>
    public SceneObject m_SkillCardEquipPanel;
    public Q4Text m_TextSkillCardEquip;

    public UI_GearSell m_SellPanel;
    public UI_SkillCardEnchant m_SkillCardEnchantPanel;

    /// <summary>Things are being taken apart.</summary>
    public SceneObject m_EffDestroy;

    /// <summary>More has come out of them than there should be.</summary>
    public SceneObject m_EffDestroyLegend;

    /// <summary>The last stroke, and all flies apart.</summary>
    public SceneObject m_EffDestroyImpact;

    eGEAR_STATE mState;

    /// <summary>What the panel at the right tells of; 0 for the golfer's own gear.</summary>
    ulong shown;

    /// <summary>The piece that waits for a card.</summary>
    ulong targetID;

    bool isGearStatUpdated;

    eCHAR_TYPE Golfer => m_CharSelector.Golfer;

    /// <summary>What the panel at the right tells of. Null for the golfer's own gear.</summary>
    public ServerItemData? Shown => Bag.GetHaveItem(shown) is var thing && thing != ServerItemData.NULL ? thing : null;

    public override Metadata Bookmark => new() { { "TAB_TYPE", m_GearList.CurrentTabType } };

    public eGEAR_STATE GetState() => mState;

    /// <param name="metadata">May tell by "CHAR_TYPE" whose bag it is.</param>
    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        (mState, shown, targetID, isGearStatUpdated) = (eGEAR_STATE.MAIN, 0, 0, false);
        m_BaseInfoPanel.Picked = OnClickGearEquipInfo;
        m_CharSelector.Changed = RefreshCharacter;
        m_GearList.TabChanged = Turn;
        m_GearList.m_Tiles.IsChosen = thing => thing.server_idx == shown;
        m_GearList.m_Tiles.NoteOn = NoteOn;
        m_GearList.m_Tiles.Touched = TouchThing;
        m_GearInfoPopup.CardTouched = OnClickSkillCard;
        m_SellPanel.IsHammering = () => m_EffDestroy.Active;

        m_CharSelector.Show(metadata.Get("CHAR_TYPE", Golfers.CurrentCharacter));
        m_BaseInfoPanel.SetData(Golfer);
        LobbyStage.OpenBag(Golfer, speaks: true);
        ITEM_TYPE first = metadata.Get("TAB_TYPE", ITEM_TYPE.WOOD);
        m_GearList.SetToggle(first);
        Open(eGEAR_STATE.MAIN);
        ShowFirst();
    }

    public override void TurnTo(string tab)
    {
        if (mState != eGEAR_STATE.MAIN) OnClickCloseMode();
        if (Enum.TryParse(tab, ignoreCase: true, out ITEM_TYPE kind)) m_GearList.SetToggle(kind);
        ShowFirst();
    }

    /// <summary>Others see how strong the team is now. New cards stay new until each has been looked at.</summary>
    public override void OnExit()
    {
        Bag.ClearNewMark();
        CPlayerManager.DeleteOutGameClub();
        UIManager.Instance?.RemoveInputBlock(TakingApart);
        if (isGearStatUpdated) Web.GAME_REQ_TEAMMATCH_UPDATE_OVERALL(Golfers.GetPlayerOverall());
        base.OnExit();
    }

    public override void RefreshRender(bool includeInactive)
    {
        base.RefreshRender(includeInactive);
        Refresh();
    }

    /// <summary>The back key leaves the bag, or the sale of gear in it.</summary>
    public override bool OnTouchBackButton()
    {
        if (mState != eGEAR_STATE.SELL) return true;
        OnClickCloseMode();
        return false;
    }

    void Open(eGEAR_STATE state)
    {
        mState = state;
        bool sells = state is eGEAR_STATE.SELL or eGEAR_STATE.SKILLCARD_SELL, feeds = state == eGEAR_STATE.SKILLCARD_ENCHANT;
        m_Browse.Active = !sells && !feeds;
        m_SellPanel.Object.Active = sells;
        m_SkillCardEnchantPanel.Object.Active = feeds;
        bool picks = state == eGEAR_STATE.SKILLCARD_EQUIP;
        m_SkillCardEquipPanel.Active = picks;
        m_GearList.m_BtnSell.Object.Active = !picks;
        if (!picks) m_GearList.Filter = null;
        LobbyStage.Current?.ShowGolfer(!sells && !feeds);
    }

    public void OnClickCloseMode()
    {
        bool wasForCard = mState == eGEAR_STATE.SKILLCARD_EQUIP;
        Open(eGEAR_STATE.MAIN);
        if (wasForCard) CloseSkillCardEquipSelect();
        else Refresh();
    }

    /// <summary>Something in the bag is different now.</summary>
    void Refresh()
    {
        m_BaseInfoPanel.SetData(Golfer);
        m_CharSelector.Show(Golfer);
        if (m_SellPanel.Object.Active) m_SellPanel.Refresh();
        else if (m_SkillCardEnchantPanel.Object.Active) m_SkillCardEnchantPanel.Refresh();
        m_GearList.Refresh();
        if (Bag.GetHaveItem(shown) == ServerItemData.NULL) ShowFirst();
        else ShowThing(shown);
    }

    /// <summary>Another golfer. A card that was being picked for the one before is no longer asked for.</summary>
    void RefreshCharacter()
    {
        if (mState == eGEAR_STATE.SKILLCARD_EQUIP) OnClickCloseMode();
        SoundManager.Instance?.PlayGameSE("SE_UI_character", 1f);
        LobbyStage.OpenBag(Golfer);
        m_BaseInfoPanel.SetData(Golfer);
        m_GearList.Refresh();
        ShowFirst();
    }

    /// <summary>Another tab. A card that was being picked is no longer asked for.</summary>
    void Turn()
    {
        if (mState == eGEAR_STATE.SKILLCARD_EQUIP && m_GearList.CurrentTabType != ITEM_TYPE.SKILL_CARD)
        {
            Open(eGEAR_STATE.MAIN);
            m_GearList.Refresh(fromTop: true);
        }
        ShowFirst();
    }

    /// <summary>What the golfer has on in this place, else the first in the list.</summary>
    void ShowFirst()
    {
        ulong worn = Bag.GetEquipServerIdx(Golfer, m_GearList.CurrentTabType);
        ShowThing(worn != 0 ? worn : m_GearList.Things is [var first, ..] ? first.server_idx : 0);
    }

    GearNote NoteOn(ServerItemData thing)
    {
        if (!thing.itemInfo.IsGear()) return new GearNote(GearWords.Name(thing));
        int strength = thing.GetOverallStat();
        return new GearNote(GearWords.Points(strength), strength > strengthOfWorn && thing.Fits(Golfer));
    }

    int strengthOfWorn;

    void ShowThing(ulong serverIndex)
    {
        shown = serverIndex;
        ServerItemData thing = Bag.GetHaveItem(serverIndex);
        if (thing.is_new) Bag.RemoveNewMarkItem(serverIndex);
        ITEM_TYPE kind = m_GearList.CurrentTabType;
        bool isGear = kind is >= ITEM_TYPE.WOOD and <= ITEM_TYPE.GOLF_BALL, isOwned = thing != ServerItemData.NULL;
        strengthOfWorn = isGear ? Bag.GetGearItemAbility(Golfer, kind, originStat: true).Sum() : 0;
        m_BaseInfoPanel.CheckEquipItem(kind);
        m_GearList.m_Tiles.ShowMarks();
        ItemData seen = isOwned || !isGear ? thing.itemInfo : Bag.GetWornOrOwn(Golfer, kind);
        LobbyStage.Current?.ShowClub(kind, new ClubObject(clubmeshtype: seen.ResourceID, clubcolorid: seen.ColorID,
            clubeffecttype: thing.GetClubEffectType(), effectlevel: thing.GetClubEffectLevel()));
        m_InfoPanel.Active = isGear || isOwned;
        m_GearInfoPopup.Object.Active = isGear;
        m_GearActions.Object.Active = isGear && isOwned;
        m_SkillCardInfoPopup.Object.Active = isOwned && thing.itemInfo.IsSkillCard();
        m_ThingInfoPopup.Object.Active = isOwned && thing.itemInfo.IsInventorySpendType();
        if (isGear && isOwned)
        {
            m_GearInfoPopup.Init(thing, Golfer);
            m_GearActions.Show(thing, Golfer);
        }
        else if (isGear) m_GearInfoPopup.Init(seen, Golfer);
        else if (m_SkillCardInfoPopup.Object.Active) ShowCard(thing);
        else if (m_ThingInfoPopup.Object.Active) m_ThingInfoPopup.SetData(thing);
    }

    void ShowCard(ServerItemData card)
    {
        m_SkillCardInfoPopup.SetData(card);
        m_SkillCardActions.Show(card, mState == eGEAR_STATE.SKILLCARD_EQUIP ? targetID : 0);
    }

    void TouchThing(ServerItemData thing)
    {
        if (thing.itemInfo.IsGear()) SoundManager.Instance?.PlayGameSE("SE_UI_PopUp03", 1f);
        ShowThing(thing.server_idx);
    }

    /// <summary>A worn piece leads to all that fits in its place.</summary>
    void OnClickGearEquipInfo(ITEM_TYPE place)
    {
        if (mState == eGEAR_STATE.SKILLCARD_EQUIP) OnClickCloseMode();
        SoundManager.Instance?.PlayGameSE("SE_UI_PopUp03", 1f);
        m_GearList.SetToggle(place);
        ShowFirst();
    }

    /// <summary>The card in the piece, or the way to one.</summary>
    void OnClickSkillCard()
    {
        ServerItemData gear = Bag.GetHaveItem(shown);
        if (gear == ServerItemData.NULL) Windows?.ShowInstancePopup("GEAR_CARD_NOT_OWN");
        else if (gear.equip_skillcard_slot == 0) ShowSkillCardEquipSelect(shown);
        else
        {
            ulong card = gear.equip_skillcard_slot;
            m_GearList.SetToggle(ITEM_TYPE.SKILL_CARD);
            ShowThing(card);
        }
    }

    public void ShowSkillCardEquipSelect(ulong gear)
    {
        targetID = gear;
        Open(eGEAR_STATE.SKILLCARD_EQUIP);
        ITEM_TYPE kind = InventoryManager.GetItemType(gear);
        m_TextSkillCardEquip.text = CTextData.GetTextFormat("CARD_PICK_FOR", GearWords.Name(Bag.GetHaveItem(gear)));
        m_GearList.Filter = card => SkillCardRules.Fits(card, kind);
        m_GearList.SetToggle(ITEM_TYPE.SKILL_CARD);
        ShowFirst();
    }

    /// <summary>Back to the piece that waited.</summary>
    public void CloseSkillCardEquipSelect() => ShowPiece(targetID);

    void ShowPiece(ulong gear)
    {
        m_GearList.SetToggle(InventoryManager.GetItemType(gear));
        ShowThing(gear);
    }

    public void CompleteSkillCardEquip()
    {
        isGearStatUpdated = true;
        SoundManager.Instance?.PlayGameSE("SE_UI_install", 1f);
        if (mState == eGEAR_STATE.SKILLCARD_EQUIP) OnClickCloseMode();
    }

    /// <param name="gear">The card was in it. Now it has room for another one.</param>
    public void CompleteSkillCardRelease(ulong gear)
    {
        isGearStatUpdated = true;
        SoundManager.Instance?.PlayGameSE("SE_UI_install", 1f);
        ShowPiece(gear);
    }

    /// <summary>The golfer shows what it has got.</summary>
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
        Open(eGEAR_STATE.SKILLCARD_ENCHANT);
    }

    public void OnClickGearSell()
    {
        bool cards = m_GearList.CurrentTabType == ITEM_TYPE.SKILL_CARD;
        m_SellPanel.Init(cards);
        Open(cards ? eGEAR_STATE.SKILLCARD_SELL : eGEAR_STATE.SELL);
    }

    public void ShowResult(GearResult result)
    {
        isGearStatUpdated = true;
        eCHAR_TYPE before = Golfer;
        if (result.Kind is eGEAR_STATE.UPGRADE or eGEAR_STATE.RESET) // there is another piece, or the player has looked at his ticket
        {
            // tickets work on what anybody wears
            if (result.Thing.equip_char_slot is not ServerItemData.NOBODY and var wearer) m_CharSelector.Show((eCHAR_TYPE)wearer);
            m_GearList.SetToggle(InventoryManager.GetItemType(result.ServerIndex));
            shown = result.ServerIndex;
        }
        Refresh();
        // its driver glows otherwise, or is another
        if (Golfer != before || Bag.GetEquipServerIdx(Golfer, ITEM_TYPE.WOOD) == result.ServerIndex) LobbyStage.OpenBag(Golfer);
        if (result.Ticket == eTICKET_TYPE.GEAR_ENCHANT_INIT) Windows?.ShowPopupGearEnchantInitResult(result.ServerIndex);
        else if (result.Ticket == eTICKET_TYPE.GEAR_FITTING_INIT) Windows?.ShowPopupGearFittingInitResult(result.ServerIndex);
        else Windows?.ShowPopupGearResult(result);
    }

    /// <summary>Work goes on where it can, and ends with a word where it can't.</summary>
    public void CloseResult(GearResult result)
    {
        ServerItemData thing = Bag.GetHaveItem(result.ServerIndex);
        bool isStep = result.Kind is eGEAR_STATE.ENCHANT or eGEAR_STATE.SKILLCARD_ENCHANT or eGEAR_STATE.FITTING;
        if (isStep && thing != ServerItemData.NULL && !result.IsAtLastLevel) return;
        Windows?.GetPopup<UI_GearEnchant>()?.OnClose();
        Windows?.GetPopup<UI_GearUpgrade>()?.OnClose();
        Windows?.GetPopup<UI_GearFitting>()?.OnClose();
        Windows?.GetPopup<UI_GearReset>()?.OnClose();
        if (mState == eGEAR_STATE.SKILLCARD_ENCHANT) OnClickCloseMode();
        if (result.Kind == eGEAR_STATE.UPGRADE) m_GearActions.JoinLine();
        bool isAtLastLevel = result.Kind == eGEAR_STATE.ENCHANT ? thing.rank < Items.GearDefine.gearMaxRank
            : result.Kind is eGEAR_STATE.FITTING or eGEAR_STATE.SKILLCARD_ENCHANT;
        if (isAtLastLevel && thing != ServerItemData.NULL)
            Windows?.ShowInstancePopup("CHARACTER_MENU03");
    }

    public void CompleteGearDestroy(sGAME_ANS_GEAR_DESTROY answer) => StartRoutine(TakeApart(answer));

    /// <summary>First the hammer, the longer the more there is, then what comes out.</summary>
    IEnumerator TakeApart(sGAME_ANS_GEAR_DESTROY answer)
    {
        bool hasBonus = answer.bonusRewardItems.Count > 0;
        m_EffDestroy.Active = true;
        UIManager.Instance?.AddInputBlock(TakingApart); // a player who left now would never see what comes out
        SoundManager.Instance?.PlayGameSE("SE_UI_Gear_Destroy_Inprogress01", 1f);
        yield return Wait.Seconds(UI_GearSell.TurnOf(answer.gearItems.Count) + Hammering);
        if (hasBonus)
        {
            SoundManager.Instance?.PlayGameSE("SE_UI_Gear_Destroy_Inprogress02", 1f);
            m_EffDestroyLegend.Active = true;
            Windows?.ShowInstancePopup("GEAR_DESTROY_BONUS");
            yield return Wait.Seconds(Marvelling);
        }
        m_EffDestroyImpact.Active = true;
        yield return Wait.Seconds(Bursting);
        m_EffDestroy.Active = m_EffDestroyLegend.Active = m_EffDestroyImpact.Active = false;
        UIManager.Instance?.RemoveInputBlock(TakingApart);
        Windows?.ShowPopupGearSellResult(answer.rewardItems, answer.bonusRewardItems,
            [.. answer.skillCardUniqueIds.Select(static card => InventoryManager.GetServerIndex(card, ITEM_TYPE.SKILL_CARD))]);
    }

    /// <summary>Nobody takes a hammer to cards.</summary>
    public void CompleteSkillCardDestroy(sGAME_ANS_SKILL_CARD_DESTROY answer)
    {
        SoundManager.Instance?.PlayGameSE("SE_UI_sellcoin", 1f);
        Windows?.ShowPopupSkillCardSellResult(answer.rewardItems);
    }

    /// <summary>The money flies from what was sold to where it is counted, which can't be seen behind the question.</summary>
    public void CompleteGearScrollSell(eITEM_TYPE money, int gain)
    {
        Windows?.GetPopup<UI_GearScrollSell>()?.OnClose();
        Windows?.ShowMoneyBarPopup([new MoneyEffectData(CConst.ItemTypeToTopbarItem(money), gain, m_ThingInfoPopup.m_ImgIcon.Rect)]);
    }

    public void OnClickSimulateBtn() => Windows?.ShowGearSimulation(Golfer);

    public void OnClickBalanceWarnigBtn() => Windows?.ShowGameTipPopup(LessonOnBalance);

    public void OnClickGearBook() => Windows?.ShowGachaGearSetInfo();

    /// <summary>Shows the things of all golfers together.</summary>
    public void OnClickAll() => Windows?.ShowMenuPopup(PathData.UI_PREFAB_PATH, nameof(UI_Bag), null);
}
