namespace Plumefrolic.Server;

/// <summary>Pays any kind of reward for missions, seasons and the journey.</summary>
sealed class Prizes(Meals meals, Mailbox mails, Coupons coupons)
{
    public List<ITEM_INFO> Pay(Player player, params IEnumerable<Payment> prizes) => [.. prizes.SelectMany(prize => Pay(player, prize))];

    List<ITEM_INFO> Pay(Player player, Payment prize)
    {
        if (prize.Kind == eITEM_TYPE.BUFF) return [meals.Serve(player.Account, prize)];
        if (prize.Kind == eITEM_TYPE.COUPON) return [coupons.AddCoupon(player.Account, prize)];
        if (prize.Kind == eITEM_TYPE.SELECT_PACKAGE)
        {
            mails.Post(player, eMAIL_CONTENT_ID.MAIL_CONTENT_SELECT_PACKAGE, prize);
            return [];
        }
        if (prize.Kind == eITEM_TYPE.CADDIE) return AddCaddie(player.Account, prize.ItemId);
        if (prize.Kind == eITEM_TYPE.PACKAGE) return Pay(player, PackageContents.Of(prize));
        List<ITEM_INFO> items = Grant.Pay(player.Account, prize);
        if (items.Exists(static item => item.itemType == (byte)eITEM_TYPE.GEAR)) GearCapacity.RequireRoom(player.Account);
        return items;
    }

    /// <summary>Adds a caddie. If the player already has it, pays the replacement from the table.</summary>
    static List<ITEM_INFO> AddCaddie(Account account, int type)
    {
        if (account.All<CADDIE_INFO>()[type] is not null) return Grant.Pay(account, Goods.CompensationForCaddie((byte)type));
        CADDIE_INFO caddie = Caddies.AddCaddie(account, (eCADDIE_TYPE)type, SIZE_DEFINE.NOT_EQUIP);
        return [new ITEM_INFO
        {
            itemType = (byte)eITEM_TYPE.CADDIE, itemId = type, itemCount = 1, subType = caddie.slotIndex, itemRank = caddie.rank,
            equipCharSlot = SIZE_DEFINE.NOT_EQUIP,
        }];
    }
}
