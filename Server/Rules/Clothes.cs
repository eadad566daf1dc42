namespace Plumefrolic.Server;

/// <summary>The golfers' clothes in the wardrobe. Equal pieces form one pile, which an upgraded piece leaves.</summary>
static class Clothes
{
    /// <summary>The table columns with the pieces of a set, in the order of <see cref="eCOSTUME_TYPE"/>.</summary>
    static readonly string[] Columns = ["CLOTHES_ID", "HAIR_ID", "FACE_ID", "BAG_ID"];

    public static bool Owns(Account account, int costumeId) => account.All<COSTUME>().Any(owned => owned.costumeId == costumeId);

    /// <summary>The ids of the pieces in a set. Empty places are left out.</summary>
    public static IEnumerable<int> GetPieces(TableRow set) => Columns.Select(set.Int).Where(static id => id > 0);

    /// <returns>The pile that contains the new pieces.</returns>
    public static COSTUME Add(Account account, int costumeId, int count, eITEM_RANK? rank = null)
    {
        RecordSet<COSTUME> wardrobe = account.All<COSTUME>();
        COSTUME newPiece = Goods.CreateCostume(0, costumeId);
        newPiece.costumeRank = (byte?)rank ?? newPiece.costumeRank;
        COSTUME? pile = wardrobe.FirstOrDefault(owned => owned.costumeId == costumeId && owned.costumeRank == newPiece.costumeRank);
        if (pile is null) (pile, newPiece.itemUniqueId) = (newPiece, account.NextId());
        pile.costumeCount = (int)Math.Min((long)pile.costumeCount + count, SIZE_DEFINE.MAX_OVERLAP_COUNT);
        wardrobe.Put(pile.itemUniqueId, pile);
        return pile;
    }

    /// <summary>Takes pieces for good. The last piece can't be taken while it is worn or locked.</summary>
    /// <returns>The number of pieces left.</returns>
    public static int Take(Account account, COSTUME pile, int count, eNETWORK_ERROR_MSG tooFewError, eNETWORK_ERROR_MSG wornError)
    {
        if (count < 1 || count > pile.costumeCount) throw new Refusal(tooFewError);
        if (count == pile.costumeCount && pile.isLock) throw new Refusal(eNETWORK_ERROR_MSG.NERR_ITEM_LOCKED);
        if (count == pile.costumeCount && pile.costumeEquipCharSlot != SIZE_DEFINE.NOT_EQUIP) throw new Refusal(wornError);
        return Remove(account, pile, count);
    }

    /// <returns>The number of pieces left.</returns>
    public static int Remove(Account account, COSTUME pile, int count)
    {
        int remaining = pile.costumeCount - count;
        if (remaining == 0) account.All<COSTUME>().Remove(pile.itemUniqueId);
        else account.All<COSTUME>().Change(pile.itemUniqueId, changed => changed.costumeCount = remaining);
        return remaining;
    }

    /// <summary>A single piece from a pile, as it is reported to games.</summary>
    public static COSTUME CreateSingle(COSTUME pile) => new()
    {
        itemUniqueId = pile.itemUniqueId, costumeId = pile.costumeId, costumeType = pile.costumeType, costumeRank = pile.costumeRank,
        costumeEquipCharSlot = pile.costumeEquipCharSlot, costumeCount = 1, isLock = pile.isLock,
    };
}
