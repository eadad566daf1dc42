namespace Plumefrolic.Server;

/// <summary>Hands over whatever the shop, a package or a card of stamps gives: boxes are opened at once, and a choice is asked by letter.</summary>
sealed class Handout(Meals meals, Mailbox mails)
{
    readonly ILookup<int, Payment> packages = TableRow.Read("PACKAGE_TABLE")
        .ToLookup(static row => row.Int("ID"), static row => Prices.Of(row, "TYPE", "REWARD_ID", "NCOUNT"));

    /// <returns>What was in each box; all that needs no opening is together.</returns>
    /// <exception cref="Refusal">There is nothing to give, or no room for it.</exception>
    public List<List<ITEM_INFO>> Give(Player player, params IEnumerable<Payment> goods)
    {
        var boxes = new List<List<ITEM_INFO>>();
        var loose = new List<ITEM_INFO>();
        foreach (Payment thing in goods.SelectMany(Unpack)) Give(player, thing, boxes, loose);
        if (loose.Count > 0) boxes.Add(loose);
        if (boxes.Exists(static box => box.Exists(static item => item.itemType == (byte)eITEM_TYPE.GEAR))) GearRoom.Require(player.Account);
        return boxes;
    }

    IEnumerable<Payment> Unpack(Payment goods)
    {
        if (goods.Kind == eITEM_TYPE.NONE || goods.Count < 1 || goods.Kind == eITEM_TYPE.PACKAGE && !packages.Contains(goods.ItemId))
            throw new Refusal(eNETWORK_ERROR_MSG.NERR_SALE_ITEMS_ENDED);
        return goods.Kind == eITEM_TYPE.PACKAGE ? packages[goods.ItemId].Select(content => content with { Count = content.Count * goods.Count }) : [goods];
    }

    void Give(Player player, Payment thing, List<List<ITEM_INFO>> boxes, List<ITEM_INFO> loose)
    {
        Account account = player.Account;
        switch (thing.Kind)
        {
            case eITEM_TYPE.LUCKYBOX:
                for (int i = 0; i < thing.Count; i++) boxes.Add(Grant.Pay(account, LuckyBoxes.Open(thing.ItemId)));
                account.Did(eMISSION_TYPE.GACHA, eMISSION_SUBTYPE.PLAY, thing.Count);
                break;
            case eITEM_TYPE.BUFF:
                loose.Add(meals.Serve(account, thing));
                break;
            case eITEM_TYPE.SELECT_PACKAGE:
                for (int i = 0; i < thing.Count; i++) mails.Post(player, eMAIL_CONTENT_ID.MAIL_CONTENT_SELECT_PACKAGE, thing with { Count = 1 });
                break;
            default:
                loose.AddRange(Grant.Pay(account, thing));
                break;
        }
    }
}
