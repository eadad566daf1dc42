/*
 * Lists, sells and assigns a player's caddies, and does the same for their costumes. A caddie is
 * kept under the number of its type, which serves as its slot in requests, while a costume gets an
 * ID of its own. Who belongs to whom is stored on the dependent record: equipCharSlot names a
 * caddie's golfer, and costumeEquipCaddieSlot names a costume's wearer, with NOT_EQUIP for nobody.
 * The handlers that assign or dress therefore also clear the record that held the place before.
 */
namespace Plumefrolic.Server;

/// <summary>The player's caddies: their golfers and their costumes.</summary>
sealed class Caddies
{
    /// <summary>
    /// Static because GiveCostume and AllCostumes work without an instance. A repeated ID in the
    /// table would make ToDictionary throw.
    /// </summary>
    static readonly Dictionary<int, TableRow> Costumes = TableRow.Read("CADDIE_COSTUME_TABLE").ToDictionary(row => row.Int("ID"));

    public void List(Player player, sGAME_REQ_CADDIE_INFO request, sGAME_ANS_CADDIE_INFO answer)
    {
        RecordSet<CADDIE_INFO> caddies = player.Account.All<CADDIE_INFO>();
        // An account without caddies gets the starting ones on its first listing, each assigned to
        // its golfer. The loop below expects to find them in the set that was fetched before.
        if (caddies.Count == 0)
            foreach (eCHAR_TYPE golfer in GolferRoster.StartingGolfers)
                AddCaddie(player.Account, GolferRoster.GetStartingCaddie(golfer), (byte)golfer);
        // The position in the answer is the caddie's slot, so gaps are filled with placeholders
        // instead of being skipped.
        for (int slot = 0; slot < answer.caddieInfo.Length; slot++)
            answer.caddieInfo[slot] = caddies[slot]
                ?? new CADDIE_INFO { slotIndex = SIZE_DEFINE.NOT_EQUIP, equipCharSlot = SIZE_DEFINE.NOT_EQUIP };
        answer.caddieCostumeInfo.AddRange(player.Account.All<CADDIE_COSTUME>());
        // The pile's ID goes out as itemUniqueId, which is how a request to feed a caddie names
        // the food.
        answer.caddieFoodInfo = Inventory.GetPiles(player, eITEM_TYPE.CADDIE_FOOD,
            static pile => new CADDIE_FOOD { itemUniqueId = pile.Id, itemId = pile.ItemId, itemCnt = pile.Count });
    }

    /// <summary>
    /// Doesn't check whether the account already has this caddie; List and Buy do so before they
    /// call it. Pass NOT_EQUIP as the golfer for an unassigned caddie. The first point comes with
    /// level 1, and further ones with the levels gained by feeding.
    /// </summary>
    public static CADDIE_INFO AddCaddie(Account account, eCADDIE_TYPE type, byte golfer)
    {
        var caddie = new CADDIE_INFO { slotIndex = (byte)type, rank = 1, level = 1, statPoint = 1, equipCharSlot = golfer };
        account.All<CADDIE_INFO>().Put(caddie.slotIndex, caddie);
        return caddie;
    }

    /// <summary>Adds a caddie for gems.</summary>
    public void Buy(Player player, sGAME_REQ_CADDIE_CREATE request, sGAME_ANS_CADDIE_CREATE answer)
    {
        Account account = player.Account;
        // Ownership and currency are checked before the gems are taken, so a refused purchase
        // costs nothing.
        if (account.All<CADDIE_INFO>()[request.slotIndex] is not null) throw new Refusal(eNETWORK_ERROR_MSG.NERR_BUY_REPURCHASE);
        if (request.moneyType != (byte)eITEM_TYPE.CASH) throw new Refusal(eNETWORK_ERROR_MSG.NERR_BAD_PACKET_PARAM_VALUE);
        answer.remainMoney = Checkout.Take(account, eITEM_TYPE.CASH, Goods.Caddie(request.slotIndex).Int("PRICE_CASH"));
        answer.moneyType = request.moneyType;
        answer.gainMileage = Grant.AddStamps(account);
        answer.caddieInfo = AddCaddie(account, (eCADDIE_TYPE)request.slotIndex, SIZE_DEFINE.NOT_EQUIP);
    }

    /// <summary>Assigns a caddie to a golfer, and removes the golfer's previous one.</summary>
    public void Assign(Player player, sGAME_REQ_CADDIE_EQUIP request, sGAME_ANS_CADDIE_EQUIP answer)
    {
        Characters.RequireOwned(player.Account, [(eCHAR_TYPE)request.equipCharSlot]);
        RecordSet<CADDIE_INFO> caddies = player.Account.All<CADDIE_INFO>();
        // Leaves out the requested caddie, so that assigning it again to the same golfer releases
        // nobody. If golfer 2 has caddie 5 and asks for caddie 7, caddie 5 is released and its
        // number goes into releaseCaddieSlot.
        CADDIE_INFO? previous = caddies.FirstOrDefault(caddie =>
            caddie.equipCharSlot == request.equipCharSlot && caddie.slotIndex != request.caddieSlot);
        if (previous is not null) caddies.Change(previous.slotIndex, caddie => caddie.equipCharSlot = SIZE_DEFINE.NOT_EQUIP);
        // Overwrites the caddie's earlier golfer, if it had one, so a caddie serves one golfer at
        // a time.
        caddies.Change(request.caddieSlot, caddie => caddie.equipCharSlot = request.equipCharSlot);
        (answer.caddieSlot, answer.equipCharSlot) = (request.caddieSlot, request.equipCharSlot);
        answer.releaseCaddieSlot = previous?.slotIndex ?? SIZE_DEFINE.NOT_EQUIP;
    }

    /// <summary>
    /// The caddie's slot alone decides what is released. The golfer in the request is just sent
    /// back.
    /// </summary>
    public void Unassign(Player player, sGAME_REQ_CADDIE_RELEASE request, sGAME_ANS_CADDIE_RELEASE answer)
    {
        player.Account.All<CADDIE_INFO>().Change(request.caddieSlot, caddie => caddie.equipCharSlot = SIZE_DEFINE.NOT_EQUIP);
        (answer.caddieSlot, answer.equipCharSlot) = (request.caddieSlot, request.equipCharSlot);
    }

    /// <summary>
    /// Buys costumes, each of which is made for one caddie. The player must own the caddie, and can buy each costume once.
    /// </summary>
    public void BuyCostumes(Player player, sGAME_REQ_CADDIE_COSTUME_BUY request, sGAME_ANS_CADDIE_COSTUME_BUY answer)
    {
        RecordSet<CADDIE_COSTUME> wardrobe = player.Account.All<CADDIE_COSTUME>();
        // Each costume is checked, paid and added before the next one is looked at. An ID that
        // occurs twice in a request is thus refused the second time, as the wardrobe then holds
        // it. The answer keeps the balance after the last payment.
        foreach (int id in request.caddieCostumeId)
        {
            if (!Costumes.TryGetValue(id, out TableRow? row) || row.Int("BUY_ACTIVE") == 0)
                throw new Refusal(eNETWORK_ERROR_MSG.NERR_WRONG_ITEM_ID);
            if (player.Account.All<CADDIE_INFO>()[(int)GetWearer(row)] is null)
                throw new Refusal(eNETWORK_ERROR_MSG.NERR_UNABLE_EQUIP_ITEM);
            if (wardrobe.Any(owned => owned.costumeId == id)) throw new Refusal(eNETWORK_ERROR_MSG.NERR_BUY_REPURCHASE);
            answer.remainCp = Checkout.Take(player.Account, ClothesCurrency.Kind, row.Int("BUY_CP"));
            answer.caddieCostume.Add(GiveCostume(player.Account, id));
        }
        // Stamps are given once per request, however many costumes it has, and not for an empty
        // one.
        if (request.caddieCostumeId.Count > 0) Grant.AddStamps(player);
        player.Account.ReportDeed(eMISSION_TYPE.SHOP, eMISSION_SUBTYPE.BUY, request.caddieCostumeId.Count);
    }

    public static IEnumerable<int> AllCostumes => Costumes.Keys;

    /// <summary>
    /// Adds a costume that nobody wears yet, without payment or a check for duplicates, which are
    /// up to the caller. An ID that isn't in the table throws.
    /// </summary>
    public static CADDIE_COSTUME GiveCostume(Account account, int id)
    {
        TableRow row = Costumes[id];
        var costume = new CADDIE_COSTUME
        {
            itemUniqueId = account.NextId(), costumeId = id, costumeType = (byte)Enum.Parse<eCADDIE_COSTUME>(row.Text("TYPE")),
            costumeRank = (byte)row.Int("RANK"), costumeEquipCaddieSlot = SIZE_DEFINE.NOT_EQUIP,
        };
        account.All<CADDIE_COSTUME>().Put(costume.itemUniqueId, costume);
        return costume;
    }

    /// <summary>
    /// The result doubles as the caddie's slot, so it can be compared with request.caddieSlot and
    /// used to look up the caddie.
    /// </summary>
    static eCADDIE_TYPE GetWearer(TableRow costume) => Enum.Parse<eCADDIE_TYPE>(costume.Text("CADDIE_LIMIT"));

    public void EquipCostumes(Player player, sGAME_REQ_CADDIE_COSTUME_EQUIP request, sGAME_ANS_CADDIE_COSTUME_EQUIP answer)
    {
        RecordSet<CADDIE_COSTUME> wardrobe = player.Account.All<CADDIE_COSTUME>();
        // An ID of 0 stands for an empty entry and is skipped.
        foreach (long id in request.itemUniqueId.Where(id => id != 0))
        {
            wardrobe.Change(id, costume =>
            {
                if ((byte)GetWearer(Costumes[costume.costumeId]) != request.caddieSlot)
                    throw new Refusal(eNETWORK_ERROR_MSG.NERR_UNABLE_EQUIP_ITEM);
                costume.costumeEquipCaddieSlot = request.caddieSlot;
            });
            // A caddie wears one costume of each type, so the others of this type come off. If a
            // request has two of the same type, the later one stays on. ToList ends the search
            // before TakeOff changes the records it goes through.
            foreach (CADDIE_COSTUME previous in wardrobe.Where(worn => worn.itemUniqueId != id
                && worn.costumeType == wardrobe[id]!.costumeType && worn.costumeEquipCaddieSlot == request.caddieSlot).ToList())
                TakeOff(wardrobe, previous.itemUniqueId);
        }
        (answer.caddieSlot, answer.itemUniqueId) = (request.caddieSlot, request.itemUniqueId);
    }

    public void Undress(Player player, sGAME_REQ_CADDIE_COSTUME_RELEASE request, sGAME_ANS_CADDIE_COSTUME_RELEASE answer)
    {
        foreach (long id in request.itemUniqueId.Where(id => id != 0)) TakeOff(player.Account.All<CADDIE_COSTUME>(), id);
        (answer.caddieSlot, answer.itemUniqueId) = (request.caddieSlot, request.itemUniqueId);
    }

    static void TakeOff(RecordSet<CADDIE_COSTUME> wardrobe, long id) =>
        wardrobe.Change(id, costume => costume.costumeEquipCaddieSlot = SIZE_DEFINE.NOT_EQUIP);
}
