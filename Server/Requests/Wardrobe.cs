/*
 * Lists, sells, equips and locks costumes. They are kept in the account's COSTUME records, where
 * costumeEquipCharSlot names the golfer who wears a piece, or NOT_EQUIP. Equip and Release both
 * get their pieces from FindPieces, which expects an array with one place for each costume type.
 * Equip keeps the rule that a golfer wears at most one piece of a type.
 */
namespace Plumefrolic.Server;

/// <summary>The golfers' clothes. Each piece fits one golfer.</summary>
sealed class Wardrobe
{
    public void List(Player player, sGAME_REQ_COSTUME_INFO request, sGAME_ANS_COSTUME_INFO answer) =>
        answer.costumes.AddRange(player.Account.All<COSTUME>());

    /// <summary>Spares of a piece are useful for combining and upgrading.</summary>
    public void Buy(Player player, sGAME_REQ_COSTUME_BUY request, sGAME_ANS_COSTUME_BUY answer)
    {
        Account account = player.Account;
        long price = 0;
        // An empty order would otherwise still earn stamps and report a deed.
        if (request.costumeId.Count == 0) throw new Refusal(eNETWORK_ERROR_MSG.NERR_WRONG_ITEM_ID);
        foreach (int id in request.costumeId)
        {
            TableRow costume = Goods.Costume(id);
            if (costume.Text("BUY_ACTIVE") != "1") throw new Refusal(eNETWORK_ERROR_MSG.NERR_SALE_ITEMS_ENDED);
            price += costume.Int("BUY");
            // Single relies on one payment giving exactly one entry.
            long pile = Grant.Pay(account, new Payment(eITEM_TYPE.COSTUME, 1, id)).Single().itemUniqueId;
            answer.costume.Add(Clothes.CreateSingle(account.All<COSTUME>()[pile]!));
        }
        // The pieces are charged together, and an id that was requested twice is counted twice.
        Checkout.Take(account, ClothesCurrency.Kind, price);
        answer.payment.Add(new ITEM_INFO { itemType = (byte)ClothesCurrency.Kind, itemCount = (int)price });
        answer.gainMileage = Grant.AddStamps(account);
        account.ReportDeed(eMISSION_TYPE.SHOP, eMISSION_SUBTYPE.BUY, request.costumeId.Count);
    }

    public void Equip(Player player, sGAME_REQ_COSTUME_EQUIP request, sGAME_ANS_COSTUME_EQUIP answer)
    {
        RecordSet<COSTUME> wardrobe = player.Account.All<COSTUME>();
        var golfer = (eCHAR_TYPE)request.equipCharSlot;
        // Checked before a piece changes hands.
        Characters.RequireOwned(player.Account, [golfer]);
        foreach (COSTUME costume in FindPieces(wardrobe, request.equipCostumeUniqueId))
        {
            if (Goods.Costume(costume.costumeId).Text("CHARACTER_LIMIT") != $"{golfer}")
                throw new Refusal(eNETWORK_ERROR_MSG.NERR_UNABLE_EQUIP_ITEM);
            // Whatever the golfer wears of this type comes off first, which can be the requested
            // piece itself. ToList completes the search before Change touches the records.
            foreach (COSTUME worn in wardrobe.Where(worn => worn.costumeEquipCharSlot == request.equipCharSlot
                && worn.costumeType == costume.costumeType).ToList())
                wardrobe.Change(worn.itemUniqueId, changed => changed.costumeEquipCharSlot = SIZE_DEFINE.NOT_EQUIP);
            wardrobe.Change(costume.itemUniqueId, changed => changed.costumeEquipCharSlot = request.equipCharSlot);
        }
        (answer.equipCostumeUniqueId, answer.equipCharSlot) = (request.equipCostumeUniqueId, request.equipCharSlot);
    }

    public void Release(Player player, sGAME_REQ_COSTUME_RELEASE request, sGAME_ANS_COSTUME_RELEASE answer)
    {
        RecordSet<COSTUME> wardrobe = player.Account.All<COSTUME>();
        // Pieces are found by their ids alone; the slot in the request is only repeated in the
        // answer.
        foreach (COSTUME costume in FindPieces(wardrobe, request.releaseCostumeUniqueId))
            wardrobe.Change(costume.itemUniqueId, changed => changed.costumeEquipCharSlot = SIZE_DEFINE.NOT_EQUIP);
        (answer.releaseCostumeUniqueId, answer.releaseCharSlot) = (request.releaseCostumeUniqueId, request.equipCharSlot);
    }

    /// <summary>Toggles the lock of each piece.</summary>
    public void Lock(Player player, sGAME_REQ_COSTUME_LOCK request, sGAME_ANS_COSTUME_LOCK answer)
    {
        RecordSet<COSTUME> wardrobe = player.Account.All<COSTUME>();
        // An id that is sent twice would be toggled back without Distinct.
        foreach (long id in request.costumeUniqueIdList.Distinct())
        {
            wardrobe.Change(id, costume => costume.isLock = !costume.isLock);
            // Read after the change, so that the answer has the new state.
            answer.costumeLockStatusList.Add(new COSTUME_LOCK_STATUS { itemUniqueId = id, isLock = wardrobe[id]!.isLock });
        }
    }

    /// <summary>The pieces with the given ids, one for each kind of clothing; 0 leaves that kind unchanged.</summary>
    static IEnumerable<COSTUME> FindPieces(RecordSet<COSTUME> wardrobe, long[] ids)
    {
        // The position is the costume type: 0, 57, 0 asks for piece 57, which must be of type 1.
        // As this is an iterator, an id is looked up only when the caller's loop gets to it.
        for (int part = 0; part < ids.Length; part++)
        {
            if (ids[part] == 0) continue;
            yield return wardrobe[ids[part]] is { } costume && costume.costumeType == part ? costume
                : throw new Refusal(eNETWORK_ERROR_MSG.NERR_NOTHING_ITEM);
        }
    }
}
