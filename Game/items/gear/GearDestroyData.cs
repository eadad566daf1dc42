/*
 * Holds a table row with up to two rewards for gear of one type, rank and enchant level.
 * ReturnedItems gives them as prices, and GetGearPieceTotalCount picks the count for one rank of
 * piece.
 */
namespace Q4;

/// <summary>What remains of gear that is taken apart.</summary>
public sealed class GearDestroyData
{
    [ExcelKey("TYPE")] public ITEM_TYPE itemType;
    [ExcelKey("RANK")] public byte rank;
    [ExcelKey("ENCHANT_LEVEL")] public int enchant;
    [ExcelKey("RETURN_TYPE1")] public eITEM_TYPE rewardType1;
    [ExcelKey("RETURN_ID1")] public int rewardId1;
    [ExcelKey("RETURN_COUNT1")] public int rewardCount1;
    [ExcelKey("RETURN_TYPE2")] public eITEM_TYPE rewardType2;
    [ExcelKey("RETURN_ID2")] public int rewardId2;
    [ExcelKey("RETURN_COUNT2")] public int rewardCount2;

    public Price[] ReturnedItems => Price.FromColumns((rewardType1, rewardId1, rewardCount1), (rewardType2, rewardId2, rewardCount2));

    /// <summary>The number of gear pieces of a rank that remain.</summary>
    public int GetGearPieceTotalCount(int pieceRank)
    {
        if (pieceRank is < 1 or > 3) return 0;
        // The second reward is tried first and the first is the fallback. Ids of 0 are ruled out
        // before GetRank looks them up in the item table.
        if (rewardId2 > 0 && rewardType2 == eITEM_TYPE.GEAR_PIECE && GetRank(rewardId2) == pieceRank) return rewardCount2;
        return rewardId1 > 0 && GetRank(rewardId1) == pieceRank ? rewardCount1 : 0;
    }

    static int GetRank(int itemId) => (int)Items.GetItem(itemId).rank;
}
