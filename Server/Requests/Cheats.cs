namespace Plumefrolic.Server;

/// <summary>Gives testers any items. Only available on a server that was started for testing.</summary>
sealed class Cheats(Mailbox mails, Handout handout, GearWork gearWork) : IWebPages
{
    const int MaxItems = 100;
    const int MaxMails = 100;
    const int MaxDraws = 10_000;

    /// <summary>Provides a web page that simulates opening a box many times.</summary>
    public void Map(WebApplication app) => app.MapGet("/cheats/draws/{box:int}/{count:int}", (int box, int count) => RecordJson.Write(
        Enumerable.Range(0, Math.Clamp(count, 0, MaxDraws)).Select(_ => LuckyBoxes.Open(box))
            .CountBy(static prize => (prize.Kind, prize.ItemId))
            .Select(static drawn => new { type = (int)drawn.Key.Kind, item = drawn.Key.ItemId, count = drawn.Value })));

    /// <summary>
    /// The answer only has room for one entry, and each piece of gear and each card needs its own. Packages are sent by mail.
    /// </summary>
    public void GetItem(Player player, sGAME_REQ_CHEAT_GETITEM request, sGAME_ANS_CHEAT_GETITEM answer)
    {
        var kind = (eITEM_TYPE)request.itemType;
        if (!Enum.IsDefined(kind) || request.cnt <= 0) throw new Refusal(eNETWORK_ERROR_MSG.NERR_INVALID_DATA);
        int count = Wallet.Holds(kind) ? request.cnt : Math.Min(request.cnt, MaxItems);
        answer.itemInfo = handout.Give(player, new Payment(kind, count, request.itemId)) is [[var item]] ? item
            : throw new Refusal(eNETWORK_ERROR_MSG.NERR_INVALID_ITEM);
        if (kind != eITEM_TYPE.GEAR || request.enchantCount <= 0) return;
        GEARITEM gear = player.Account.All<GEARITEM>()[item.itemUniqueId]!;
        gearWork.AddLevels(player.Account, gear, request.enchantCount);
        (item.enchantCount, item.totalAbt) = (gear.enchantCount, gear.totalAbt);
    }

    /// <summary>Improves gear by a level for free, with the same notice as for a paid improvement.</summary>
    public void Improve(Player player, sGAME_REQ_CHEAT_ENCHANT_SUCCESS request)
    {
        GEARITEM gear =
            Gears.Find(player.Account, new GEAR_SIMPLE_INFO { gearType = request.enchantGearType, itemUniqueId = request.enchantGear });
        gearWork.AddLevels(player.Account, gear, count: 1);
        player.Tell(new sGAME_ANS_GEAR_ENCHANT { enchantGearType = request.enchantGearType, enchantGear = gear });
    }

    public void SendMail(Player player, sGAME_REQ_CHEAT_MAIL_SEND request)
    {
        var present = new Payment((eITEM_TYPE)request.itemType, request.itemCount, request.itemId);
        if (!Enum.IsDefined(present.Kind) || present.Count <= 0) return;
        for (int i = 0; i < Math.Min(request.mailCount, MaxMails); i++) mails.Post(player, eMAIL_CONTENT_ID.MAIL_CONTENT_CHEAT, present);
    }
}
