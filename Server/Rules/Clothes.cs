namespace Plumefrolic.Server;

/// <summary>
/// How golfers' clothes lie in the wardrobe: equal pieces in one pile. A piece that has been improved is no longer equal to the others.
/// </summary>
static class Clothes
{
    /// <summary>The columns in which tables name the pieces of a set, in the order of <see cref="eCOSTUME_TYPE"/>.</summary>
    static readonly string[] Columns = ["CLOTHES_ID", "HAIR_ID", "FACE_ID", "BAG_ID"];

    public static bool Owns(Account account, int costumeId) => account.All<COSTUME>().Any(owned => owned.costumeId == costumeId);

    /// <summary>The pieces of a set; 0 stands for none.</summary>
    public static IEnumerable<int> PiecesOf(TableRow set) => Columns.Select(set.Int).Where(static id => id > 0);

    /// <returns>The pile to which the pieces have come.</returns>
    public static COSTUME Add(Account account, int costumeId, int count, eITEM_RANK? rank = null)
    {
        Shelf<COSTUME> wardrobe = account.All<COSTUME>();
        COSTUME fresh = Goods.MakeCostume(0, costumeId);
        fresh.costumeRank = (byte?)rank ?? fresh.costumeRank;
        COSTUME? pile = wardrobe.FirstOrDefault(owned => owned.costumeId == costumeId && owned.costumeRank == fresh.costumeRank);
        if (pile is null) (pile, fresh.itemUniqueId) = (fresh, account.NextId());
        pile.costumeCount = (int)Math.Min((long)pile.costumeCount + count, SIZE_DEFINE.MAX_OVERLAP_COUNT);
        wardrobe.Put(pile.itemUniqueId, pile);
        return pile;
    }

    /// <summary>Takes pieces for good. What is worn or locked keeps its last one.</summary>
    /// <returns>How many are left.</returns>
    public static int Take(Account account, COSTUME pile, int count, eNETWORK_ERROR_MSG tooFew, eNETWORK_ERROR_MSG worn)
    {
        if (count < 1 || count > pile.costumeCount) throw new Refusal(tooFew);
        if (count == pile.costumeCount && pile.isLock) throw new Refusal(eNETWORK_ERROR_MSG.NERR_ITEM_LOCKED);
        if (count == pile.costumeCount && pile.costumeEquipCharSlot != SIZE_DEFINE.NOT_EQUIP) throw new Refusal(worn);
        return Remove(account, pile, count);
    }

    /// <returns>How many are left.</returns>
    public static int Remove(Account account, COSTUME pile, int count)
    {
        int left = pile.costumeCount - count;
        if (left == 0) account.All<COSTUME>().Remove(pile.itemUniqueId);
        else account.All<COSTUME>().Change(pile.itemUniqueId, taken => taken.costumeCount = left);
        return left;
    }

    /// <summary>The piece that has just come to a pile, as games are told of it.</summary>
    public static COSTUME One(COSTUME pile) => new()
    {
        itemUniqueId = pile.itemUniqueId, costumeId = pile.costumeId, costumeType = pile.costumeType, costumeRank = pile.costumeRank,
        costumeEquipCharSlot = pile.costumeEquipCharSlot, costumeCount = 1, isLock = pile.isLock,
    };
}
