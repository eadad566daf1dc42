namespace Q4;

/// <summary>An amount of money or a number of items.</summary>
public readonly record struct Price(eITEM_TYPE Kind, int Id, int Count)
{
    /// <summary>How much of it the player has and can give away.</summary>
    public long Owned => Kind == eITEM_TYPE.EVENT_TICKET ? EventModeTicketMgr.Instance.GetTicketCount(Id)
        : ItemManager.IsMoneyType(Kind) ? Account.GetMoneyByType(Kind, -1)
        : Inventory.GetHaveMatItemCount(Id);

    public string OwnedText => CTextData.GetTextFormat("SPEND_OWNED", Owned);

    public bool IsAffordable => Owned >= Count;

    /// <summary>Also shows what the player owns, because a popup covers the top bar.</summary>
    public void Show(Image icon, Q4Text count, Q4Text owned)
    {
        UIUtil.ShowItemIcon(Kind, Id, icon);
        count.text = CUtil.GetMoneyCommaString(Count);
        owned.text = OwnedText;
    }

    public bool IsMoney => ItemManager.IsMoneyType(Kind);

    /// <summary>Leaves out the unused price columns of a table's row.</summary>
    public static Price[] FromColumns(params IEnumerable<(eITEM_TYPE Kind, int Id, int Count)> columns) =>
        [.. columns.Where(static price => price.Kind != eITEM_TYPE.NONE)
            .Select(static price => new Price(price.Kind, price.Id, price.Count))];
}

static class PriceWindows
{
    /// <summary>Whether the player can pay. If not, a message says how much is missing.</summary>
    public static bool CheckFunds(this UIWindowManager windows, Price price)
    {
        if (price.IsAffordable) return true;
        windows.ShowInstancePopupText(
            CTextData.GetTextFormat("NOT_ENOUGH_MONEY", CUtil.GetItemName(price.Kind, price.Id), price.Count - price.Owned));
        return false;
    }
}
