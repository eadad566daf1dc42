namespace Plumefrolic;

/// <summary>
/// The details of stackable items (scrolls, parts, tickets, food, items for rounds), caddie costumes, emotes and packages.
/// </summary>
public sealed class UI_ThingInfo : Component
{
    public UIRankFrame m_Frame;
    public Image m_ImgIcon;
    public Q4Text m_Rank;
    public Q4Text m_TextItemName;
    public Q4Text m_TextItemCount;
    public Q4Text m_TextItemDesc;

    /// <summary>All pieces of the set that a caddie's costume belongs to.</summary>
    public SceneObject m_SetItemInfo;
    public UI_CostumeButton[] m_SetPieces;

    /// <summary>Missing if the item is only described.</summary>
    [Optional] public Q4Button? m_UseButton;
    [Optional] public Q4Button? m_BtnExchange;
    [Optional] public Q4Button? m_BtnSell;

    ServerItemData shownItem = ServerItemData.NULL;

    public void SetData(ItemData item) => SetData(new ServerItemData { table_idx = item.table_idx, Count = 0 });

    /// <summary>Shows a package of the shop.</summary>
    public void SetData(CCashShopItemData package) =>
        Show(new ItemData { name = package.m_itemTitle, desc = package.m_itemDesc, path = package.m_itemImgDesc });

    public void SetData(ServerItemData newItem)
    {
        shownItem = newItem;
        Show(shownItem.itemInfo);
    }

    void Show(ItemData item)
    {
        m_Frame.Show((int)item.rank);
        UIUtil.ChangeSprite("Icons/", item.path, m_ImgIcon);
        m_Rank.TextKey = $"RANK_{(int)item.rank}";
        m_TextItemName.TextKey = item.name;
        m_TextItemCount.text = shownItem.Count > 0 ? $"x{CUtil.GetMoneyCommaString(shownItem.Count)}" : "";
        m_TextItemDesc.text = GetDescription(item);
        ShowOutfit(CCaddieData.Instance.GetOutfitOf(item));
        m_UseButton?.Object.Active = item.IsCostumePiece() || item.IsTicket() && item.ticketInfo.shotcutMenu != eMENU_MODE.DEFAULT;
        m_BtnExchange?.Object.Active = item.IsGearPiece() && Items.GetGearPieceExchangeDataByMat(item.table_idx) is not null;
        m_BtnSell?.Object.Active = item.IsScroll() && item.sellPrice > 0;
    }

    void ShowOutfit(CCaddieEvolutionCostume? outfit)
    {
        int[] pieces = [.. outfit?.Pieces ?? []];
        m_SetItemInfo.Active = pieces.Length > 0;
        for (int i = 0; i < m_SetPieces.Length; i++)
        {
            m_SetPieces[i].Object.Active = i < pieces.Length;
            if (i < pieces.Length) m_SetPieces[i].Init(Items.GetItem(pieces[i]).path, Inventory.IsExistItemToScriptIdx(pieces[i]));
        }
    }

    static string GetDescription(ItemData item) => CCaddieData.Instance.GetOutfitOf(item)?.GetOwnedText()
        ?? (item.getDesc == "" || item.getDesc == item.desc
            ? CTextData.GetText(item.desc) : $"{CTextData.GetText(item.desc)}\n{CTextData.GetText(item.getDesc)}");

    /// <summary>
    /// Uses tickets that work on gear. For other items, opens the menu where they are used; for costume pieces, the costume shop.
    /// </summary>
    public void OnClickUse()
    {
        if (shownItem.itemInfo.IsCostumePiece())
        {
            Windows?.ChangeMenu(eMENU_MODE.COSTUME_SHOP, new Metadata { { "COSTUME_SHOP_PANEL", COSTUME_SHOP_PANEL.COSTUME_COMBINE } });
            return;
        }
        TicketItemData ticket = shownItem.itemInfo.ticketInfo;
        if (GearUndo.IsUndoTicket(ticket.m_contentType)) Windows?.ShowPopupGearResetSelect(ticket.m_contentType);
        else if (ticket.m_contentType is >= eTICKET_TYPE.GEAR_GRADE_BONUS_RESET and <= eTICKET_TYPE.GEAR_FITTING_RESET)
            Windows?.ShowPopupGearReset(ticket.m_contentType);
        else if (ticket.m_contentType == eTICKET_TYPE.EVENT) Fairs.OpenStall();
        else Windows?.ChangeMenu(ticket.shotcutMenu, isShortCut: true, shortcutTab: ticket.tapType);
    }

    public void OnClickExchange() =>
        Windows?.ShowPopupGearPieceExchange(Items.GetGearPieceExchangeDataByMat(shownItem.table_idx)!.idx);

    public void OnClickSellThing() => Windows?.ShowPopupGearScrollSell(shownItem.server_idx);
}
