namespace Q4;

/// <content>What the player can put into a slot.</content>
public sealed partial class WorkShopManager
{
    /// <summary>The items that fit into a slot. Worn gear is left out, and one piece of each worn costume must remain.</summary>
    /// <param name="chosenKeys">What lies in the recipe's slots already, by its keys.</param>
    public List<ServerItemData> GetWorkshopConditionMaterialList(int groupId, int conditionId, IReadOnlyCollection<ulong> chosenKeys)
    {
        CraftRequirement[] requirements = [.. GetConditionMaterial(groupId, conditionId).Select(static row => row.Requirement)];
        return [.. Inventory.GetHaveItemDic().Values
            .Where(item => CreatePiece(item) is { } piece && IsFree(item, chosenKeys) && CraftRequirement.AreMet(requirements, piece))];
    }

    static bool IsFree(ServerItemData item, IReadOnlyCollection<ulong> chosenKeys) =>
        item.is_lock == 0 && GetCountLeft(item, chosenKeys) > (item.equip_char_slot == ServerItemData.NOBODY ? 0 : 1);

    /// <summary>How many of an item haven't been chosen yet.</summary>
    public static int GetCountLeft(ServerItemData item, IReadOnlyCollection<ulong> chosenKeys) =>
        item.Count - chosenKeys.Count(key => key == item.server_idx);

    /// <summary>Null if the item fits into no slot.</summary>
    static CraftPiece? CreatePiece(ServerItemData item) => item.itemInfo switch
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
