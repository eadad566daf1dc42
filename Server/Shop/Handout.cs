namespace Plumefrolic.Server;

/// <summary>Gives players what they have bought, or earned with stamp cards and mails. Boxes are opened immediately.</summary>
sealed class Handout(Prizes prizes, Packages packages)
{
    /// <returns>The contents of each box, and everything else together in one list.</returns>
    /// <exception cref="Refusal">There is nothing to give, or no room for it.</exception>
    public List<List<ITEM_INFO>> Give(Player player, params IEnumerable<Payment> goods)
    {
        var boxes = new List<List<ITEM_INFO>>();
        var otherItems = new List<ITEM_INFO>();
        foreach (Payment item in goods.SelectMany(Unpack))
        {
            if (Packages.PaysOverTime(item.Kind)) packages.Start(player.Account, item);
            else if (item.Kind != eITEM_TYPE.LUCKYBOX) otherItems.AddRange(prizes.Pay(player, item));
            else boxes.AddRange(OpenBoxes(player.Account, item));
        }
        if (otherItems.Count > 0) boxes.Add(otherItems);
        if (boxes.Exists(static box => box.Exists(static item => item.itemType == (byte)eITEM_TYPE.GEAR)))
            GearCapacity.RequireRoom(player.Account);
        return boxes;
    }

    static IEnumerable<Payment> Unpack(Payment goods)
    {
        if (goods.Kind == eITEM_TYPE.NONE || goods.Count < 1) throw new Refusal(eNETWORK_ERROR_MSG.NERR_SALE_ITEMS_ENDED);
        return goods.Kind == eITEM_TYPE.PACKAGE ? PackageContents.Of(goods) : [goods];
    }

    static IEnumerable<List<ITEM_INFO>> OpenBoxes(Account account, Payment boxes)
    {
        account.ReportDeed(eMISSION_TYPE.GACHA, eMISSION_SUBTYPE.PLAY, boxes.Count);
        return Enumerable.Range(0, boxes.Count).Select(_ => Grant.Pay(account, LuckyBoxes.Open(boxes.ItemId)));
    }
}
