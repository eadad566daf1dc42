namespace Q4;

/// <content>What the player can put into a slot.</content>
public sealed partial class WorkShopManager
{
    /// <summary>The items that fit into a slot. Worn gear is left out, and one piece of each worn costume must remain.</summary>
    /// <param name="chosen">What lies in the recipe's slots already, by its keys.</param>
    public List<ServerItemData> GetWorkshopConditionMaterialList(int groupId, int conditionId, IReadOnlyCollection<ulong> chosen)
    {
        CraftRequirement[] slot = [.. GetConditionMaterial(groupId, conditionId).Select(static row => row.Requirement)];
        return [.. Bag.GetHaveItemDic().Values
            .Where(item => PieceOf(item) is { } piece && IsFree(item, chosen) && CraftRequirement.AreMet(slot, piece))];
    }

    static bool IsFree(ServerItemData item, IReadOnlyCollection<ulong> chosen) =>
        item.is_lock == 0 && GetCountLeft(item, chosen) > (item.equip_char_slot == ServerItemData.NOBODY ? 0 : 1);

    /// <summary>How many of an item haven't been chosen yet.</summary>
    public static int GetCountLeft(ServerItemData item, IReadOnlyCollection<ulong> chosen) =>
        item.Count - chosen.Count(key => key == item.server_idx);

    /// <summary>Null if the item fits into no slot.</summary>
    static CraftPiece? PieceOf(ServerItemData item) => item.itemInfo switch
    {
        var gear when gear.IsGear() =>
            new CraftPiece(eITEM_TYPE.GEAR, item.table_idx, item.rank, (int)ItemManager.GetServerGearType(gear.type))
            {
                Stats = item.gear_abt, Overall = item.GetOverallStat(), Enchant = item.enchant_count, Fitting = item.fitting_count,
            },
        var costume when costume.IsCharacterCostume() =>
            new CraftPiece(eITEM_TYPE.COSTUME, item.table_idx, item.rank,
                (int)costume.GetServerCostumeType())
            { Golfer = costume.characterlimit },
        _ => null,
    };
}
