/*
 * Keeps the costumes of golfers and caddies in step with the server's records. A golfer's costume
 * lives in two places, the record in haveCostumeServerInfo and the item in haveItems, and
 * SetServerCostumeInfo updates both. Caddie costumes have only the item, plus an entry in
 * curCaddieEquipCostume for who wears what. The server's ids are turned into keys together with
 * the item type, so the same type must be used for storing and for lookup.
 */
namespace Q4;

/// <content>The costumes of golfers and caddies. The server's records contain the number of each.</content>
public sealed partial class InventoryManager
{
    /// <summary>
    /// Keyed by the server's unique id, not by the key that haveItems uses.
    /// </summary>
    readonly Dictionary<long, COSTUME> haveCostumeServerInfo = [];
    /// <summary>
    /// Maps a caddie and a part to the key of the worn item. It must agree with equip_caddie_slot
    /// on the items; EquipCaddieCostume changes both.
    /// </summary>
    readonly Dictionary<(eCADDIE_TYPE, eCADDIE_COSTUME), ulong> curCaddieEquipCostume = [];

    /// <summary>
    /// Relies on the clothes in ITEM_TYPE following the order of eCOSTUME_TYPE, starting at
    /// CLOTHES. Part 2 becomes CLOTHES + 2; a part from MAX on becomes CLOTHES.
    /// </summary>
    public static ITEM_TYPE CostumeToITEMTYPE(eCOSTUME_TYPE part) =>
        part < eCOSTUME_TYPE.MAX ? ITEM_TYPE.CLOTHES + (int)part : ITEM_TYPE.CLOTHES;

    public static ITEM_TYPE CaddieCostumeToITEMTYPE(eCADDIE_COSTUME part) => part switch
    {
        eCADDIE_COSTUME.BAG => ITEM_TYPE.BACK,
        eCADDIE_COSTUME.BODY => ITEM_TYPE.BODY,
        _ => ITEM_TYPE.HEAD,
    };

    /// <param name="isAdd">Whether the record contains the number bought rather than the total.</param>
    public void SetServerCostumeInfo(COSTUME costume, bool isNew = false, bool isAdd = false)
    {
        if (costume.itemUniqueId < 1) return;
        // The total is written into the passed record, since that object is stored below. Owning 2
        // and buying 1 gives 3, and a lock on either record survives.
        if (isAdd && haveCostumeServerInfo.TryGetValue(costume.itemUniqueId, out COSTUME? ownedCostume))
            (costume.costumeCount, costume.isLock) = (costume.costumeCount + ownedCostume.costumeCount, costume.isLock
                || ownedCostume.isLock);
        ulong key = GetServerIndex(costume.itemUniqueId, CostumeToITEMTYPE((eCOSTUME_TYPE)costume.costumeType));
        // With none left, the record and the item go together, so that the counts and the bag
        // agree.
        if (costume.costumeCount < 1)
        {
            haveCostumeServerInfo.Remove(costume.itemUniqueId);
            RemoveItem(key);
            return;
        }
        haveCostumeServerInfo[costume.itemUniqueId] = costume;
        // An item that is already there keeps its is_new mark; isNew matters only for the first
        // one.
        if (!haveItems.TryGetValue(key, out ServerItemData? item))
            StoreItem(item = new ServerItemData { server_idx = key, table_idx = costume.costumeId, is_new = isNew });
        (item.rank, item.is_lock, item.Count) = (costume.costumeRank, costume.isLock ? (byte)1 : (byte)0, costume.costumeCount);
        if (costume.costumeEquipCharSlot != ServerItemData.NOBODY) EquipItem(key, (eCHAR_TYPE)costume.costumeEquipCharSlot);
    }

    /// <summary>Adds what was bought or made: one more of an existing costume, or the first one.</summary>
    public void AddServerCostume(COSTUME newCostume) => SetServerCostumeInfo(newCostume, isNew: true, isAdd: true);

    public void SetServerCostumeCount(long uniqueId, int count)
    {
        // An unknown id is ignored, as there is no record to take the rank and type from.
        if (GetCostumeFromServerInfoByUniqueId(uniqueId) is not { } costume) return;
        // The count is a new total. It goes through SetServerCostumeInfo without isAdd, so it
        // isn't added to the old one, and 0 removes the costume.
        costume.costumeCount = count;
        SetServerCostumeInfo(costume);
    }

    public COSTUME? GetCostumeFromServerInfoByUniqueId(long uniqueId) => haveCostumeServerInfo.GetValueOrDefault(uniqueId);

    /// <summary>
    /// Several records can share a table id; this returns the first one found, while CountCostume
    /// sums them all.
    /// </summary>
    public COSTUME? GetCostumeFromServer(int tableIdx) =>
        haveCostumeServerInfo.Values.FirstOrDefault(costume => costume.costumeId == tableIdx);

    public int CountCostume(int tableIdx) =>
        haveCostumeServerInfo.Values.Where(costume => costume.costumeId == tableIdx).Sum(static costume => costume.costumeCount);

    /// <summary>How many pieces the player could give away and still have one of each.</summary>
    public int SpareCostumeCount => haveCostumeServerInfo.Values.GroupBy(static costume => costume.costumeId)
        .Sum(static copies => copies.Sum(static costume => costume.costumeCount) - 1);

    /// <summary>The costume on a part of a golfer's body; null for the golfer's own clothes.</summary>
    public COSTUME? GetEquipCostume(eCHAR_TYPE golfer, eCOSTUME_TYPE part) =>
        GetCostumeFromServerInfoByUniqueId(GetServerUniqueId(GetEquipServerIdx(golfer, CostumeToITEMTYPE(part))));

    public void SetServerEquipCostume(sGAME_ANS_COSTUME_EQUIP msg)
    {
        // The position in the array is the part of the body, so the array must follow the order of
        // the clothes in ITEM_TYPE.
        for (int part = 0; part < msg.equipCostumeUniqueId.Length; part++)
            EquipItem(GetServerIndex(msg.equipCostumeUniqueId[part], ITEM_TYPE.CLOTHES + part), (eCHAR_TYPE)msg.equipCharSlot);
    }

    public void SetServerReleaseCostume(sGAME_ANS_COSTUME_RELEASE msg)
    {
        for (int part = 0; part < msg.releaseCostumeUniqueId.Length; part++)
            ReleaseItem(GetServerIndex(msg.releaseCostumeUniqueId[part], ITEM_TYPE.CLOTHES + part));
    }

    public void SetServerCaddieCostumeInfo(CADDIE_COSTUME costume, bool isNew)
    {
        var part = (eCADDIE_COSTUME)costume.costumeType;
        ulong key = GetServerIndex(costume.itemUniqueId, CaddieCostumeToITEMTYPE(part));
        if (costume.itemUniqueId < 1) return;
        if (!haveItems.TryGetValue(key, out ServerItemData? item))
            StoreItem(item = new ServerItemData { server_idx = key, table_idx = costume.costumeId, is_new = isNew });
        // Unlike a golfer's costume, no count is kept, and the rank is refreshed for old and new
        // items alike.
        item.rank = costume.costumeRank;
        EquipCaddieCostume(costume.itemUniqueId, (eCADDIE_TYPE)costume.costumeEquipCaddieSlot, part);
    }

    /// <param name="caddie">NONE takes it off.</param>
    public void EquipCaddieCostume(long uniqueId, eCADDIE_TYPE caddie, eCADDIE_COSTUME part)
    {
        if (!haveItems.TryGetValue(GetServerIndex(uniqueId, CaddieCostumeToITEMTYPE(part)), out ServerItemData? item)) return;
        CheckInventoryNotification();
        var wearer = (eCADDIE_TYPE)item.equip_caddie_slot;
        // The entry is removed only if it still names this item, so that another item worn there
        // isn't taken off.
        if (GetCaddieCostumeFromServerData(wearer, part) == item.server_idx) curCaddieEquipCostume.Remove((wearer, part));
        item.equip_caddie_slot = (byte)caddie;
        if (caddie == eCADDIE_TYPE.NONE) return;
        // If caddie 1 wears A and caddie 2 wears B, giving A to caddie 2 first clears caddie 1's
        // entry. Then B loses its wearer, and A takes over caddie 2's entry.
        if (haveItems.TryGetValue(GetCaddieCostumeFromServerData(caddie, part), out ServerItemData? previousItem))
            previousItem.equip_caddie_slot = ServerItemData.NOBODY;
        curCaddieEquipCostume[(caddie, part)] = item.server_idx;
    }

    /// <summary>0 for the caddie's own clothes.</summary>
    public ulong GetCaddieCostumeFromServerData(eCADDIE_TYPE caddie, eCADDIE_COSTUME part) =>
        curCaddieEquipCostume.GetValueOrDefault((caddie, part));

    public int GetCaddieCostumeEquipTableID(eCADDIE_TYPE caddie, eCADDIE_COSTUME part) =>
        GetItemTableIndex(GetCaddieCostumeFromServerData(caddie, part));
}
