namespace Plumefrolic;

/// <summary>Shows the details of any item, from any window.</summary>
public sealed class UI_PopupNoticeItemInfo : UIPopupBase
{
    public UI_GearInfo gearInfo;
    public UI_SkillCardInfo skillCardInfo;
    public UI_CostumeInfo costumeInfo;
    public UI_ThingInfo spendItemInfo;

    /// <summary>The golfer whom the player has selected, or the leader.</summary>
    static eCHAR_TYPE Golfer => Golfers.CurrentCharacter;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        gearInfo.ComparesStats = false;
        if (metadata?.Get<FriendCharacterProfile>("owner") is { } owner)
        {
            (GEARITEM gear, int card, int level) = owner.GetGear(metadata.Get("gearType", ITEM_TYPE.WOOD));
            ShowOtherPlayersGear(gear, card, level);
            gearInfo.m_SetItemInfo.ShowOtherPlayersSet(Items.GetItem(gear.itemId), owner);
        }
        else if (metadata?.Get<GEARITEM>("gear") is { } othersGear)
            ShowOtherPlayersGear(othersGear, metadata.Get("skillCardId", 0), metadata.Get("skillCardEnchant", 0));
        else if (Shop.GetItem(metadata.Get("shopID", 0)) is { } package)
        {
            ShowPanel(ItemData.NULL);
            spendItemInfo.SetData(package);
        }
        else if (metadata.Get("serverIndex", 0ul) is > 0 and var serverIndex) ShowPopup(Inventory.GetHaveItem(serverIndex));
        else ShowPopup(Items.GetItem(metadata.Get("tableIndex", 0)), metadata.Get("rank", 0), metadata.Get("golfer", Golfer));
    }

    void ShowPanel(ItemData item)
    {
        gearInfo.Object.Active = item.IsGear();
        skillCardInfo.Object.Active = item.IsSkillCard();
        costumeInfo.Object.Active = item.IsCharacterCostume();
        spendItemInfo.Object.Active = !item.IsGear() && !item.IsSkillCard() && !item.IsCharacterCostume();
    }

    void ShowPopup(ServerItemData ownedItem)
    {
        ShowPanel(ownedItem.itemInfo);
        if (ownedItem.itemInfo.IsGear()) gearInfo.Init(ownedItem);
        else if (ownedItem.itemInfo.IsSkillCard()) skillCardInfo.SetData(ownedItem);
        else if (ownedItem.itemInfo.IsCharacterCostume()) costumeInfo.SetData(ownedItem);
        // the player's own amount could be mistaken for the amount of a reward
        else spendItemInfo.SetData(ownedItem.itemInfo);
    }

    /// <param name="golfer">The golfer whose gear set is shown.</param>
    void ShowPopup(ItemData item, int rank, eCHAR_TYPE golfer)
    {
        ShowPanel(item);
        if (item.IsGear()) gearInfo.Init(item, golfer);
        else if (item.IsSkillCard()) skillCardInfo.SetData(item);
        else if (item.IsCharacterCostume()) costumeInfo.SetData(item, rank > 0 ? rank : (int)item.rank);
        else spendItemInfo.SetData(item);
    }

    /// <summary>
    /// Shows another player's gear from a notice or a profile. Its set is hidden, because a notice doesn't contain the owner's other gear.
    /// </summary>
    void ShowOtherPlayersGear(GEARITEM gear, int card, int cardLevel)
    {
        ItemManager items = Items;
        ShowPanel(items.GetItem(gear.itemId));
        gearInfo.Init(new ServerItemData
        {
            table_idx = gear.itemId, rank = gear.itemRank, enchant_count = gear.enchantCount, fitting_count = gear.fittingLevel,
            fitting_char_slot = gear.fittingCharSlot, gear_abt = gear.totalAbt, gear_rank_abt = gear.abtBonus,
            gear_enchant_abt = gear.abtEnchant, gear_fitting_abt = gear.abtFitting,
        }, Golfer, items.GetSkillCardData(card) is { } cardData ? items.GetSkillCardEnchantData(cardData.enchantIndex, cardLevel) : null);
        gearInfo.m_SetItemInfo.Object.Active = false;
    }
}
