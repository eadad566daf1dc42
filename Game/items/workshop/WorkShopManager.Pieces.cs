namespace Q4;

/// <content>What the player can put into a slot.</content>
public sealed partial class WorkShopManager
{
    /// <summary>Owned things that a slot takes, by their keys. Golfers keep on what gear they wear; of clothes one must remain for them.</summary>
    /// <param name="chosen">What lies in the recipe's other slots.</param>
    public List<ServerItemData> GetWorkshopConditionMaterialList(int groupId, int conditionId, IReadOnlyCollection<ulong> chosen)
    {
        CraftDemand[] slot = [.. GetConditionMaterial(groupId, conditionId).Select(static row => row.Demand)];
        return [.. Bag.GetHaveItemDic().Values
            .Where(item => PieceOf(item) is { } piece && GetFreeCount(item, chosen) > 0 && CraftDemand.AreMet(slot, piece))];
    }

    /// <summary>How many of a thing nobody needs.</summary>
    public static int GetFreeCount(ServerItemData item, IReadOnlyCollection<ulong> chosen)
    {
        if (item.is_lock != 0) return 0;
        int worn = item.equip_char_slot == ServerItemData.NOBODY ? 0 : 1;
        int owned = item.itemInfo.IsCharacterCostume()
            ? Bag.GetCostumeFromServerInfoByUniqueId(Bag.GetServerUniqueId(item.server_idx))?.costumeCount ?? 1 : item.Count;
        return owned - worn - chosen.Count(key => key == item.server_idx);
    }

    /// <summary>Null for what no slot takes.</summary>
    static CraftPiece? PieceOf(ServerItemData item) => item.itemInfo switch
    {
        var gear when gear.IsGear() => new CraftPiece(eITEM_TYPE.GEAR, item.table_idx, item.rank, (int)ItemManager.GetServerGearType(gear.type))
        {
            Stats = item.gear_abt, Overall = item.GetOverallStat(), Enchant = item.enchant_count, Fitting = item.fitting_count,
        },
        var costume when costume.IsCharacterCostume() =>
            new CraftPiece(eITEM_TYPE.COSTUME, item.table_idx, item.rank, (int)costume.GetServerCostumeType()) { Golfer = costume.characterlimit },
        _ => null,
    };
}
