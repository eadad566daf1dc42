namespace Q4;

/// <summary>What the player owns and wears, as the server tells it.</summary>
public sealed partial class InventoryManager : Singleton<InventoryManager>
{
    readonly Dictionary<long, COSTUME> costumes = [];

    public static ITEM_TYPE CaddieCostumeToITEMTYPE(eCADDIE_COSTUME part) => part switch
    {
        eCADDIE_COSTUME.BAG => ITEM_TYPE.BACK,
        eCADDIE_COSTUME.BODY => ITEM_TYPE.BODY,
        _ => ITEM_TYPE.HEAD,
    };

    /// <summary>The model of what a golfer wears where nothing is chosen; 0 for the golfer's own.</summary>
    public short GetDefaultEquipResourceID(eCHAR_TYPE character, ITEM_TYPE type) => 0;

    public short GetDefaultEquipColorID(eCHAR_TYPE character, ITEM_TYPE type) => 0;

    public void SetServerCostumeInfo(COSTUME costume) => costumes[costume.itemUniqueId] = costume;

    public COSTUME? GetCostumeFromServerInfoByUniqueId(long uniqueId) => costumes.GetValueOrDefault(uniqueId);

    public COSTUME? GetEquipCostume(eCHAR_TYPE character, eCOSTUME_TYPE part)
    {
        foreach (COSTUME costume in costumes.Values)
            if (costume.costumeEquipCharSlot == (byte)character && costume.costumeType == (byte)part) return costume;
        return null;
    }
}
