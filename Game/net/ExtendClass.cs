namespace Plumefrolic;

/// <summary>Extension methods for the protocol's records, which only contain numbers.</summary>
public static class ExtendClass
{
    static readonly DateTime DateOfUnsetStamp = new(2000, 1, 1);

    /// <summary>Costumes of a deck, in the order of its costume fields.</summary>
    static readonly ITEM_TYPE[] CostumeTypes = [ITEM_TYPE.CLOTHES, ITEM_TYPE.HAIR, ITEM_TYPE.FACE, ITEM_TYPE.BAG];

    /// <summary>The models of everything that a golfer wears and carries; the golfer's default where nothing is chosen.</summary>
    public static Dictionary<ITEM_TYPE, short> GetEquipResourceID(this PLAY_DECK_INFO info)
    {
        InventoryManager inventory = Inventory;
        var resources = new Dictionary<ITEM_TYPE, short>();
        foreach ((ITEM_TYPE type, ItemData item) in GetWornItems(info))
            resources[type] = item == ItemData.NULL ? inventory.GetDefaultEquipResourceID(info.charType, type) : item.ResourceID;
        return resources;
    }

    /// <summary>The colours of the same items. A club cover has none; clothes and hair fall back to the golfer's default.</summary>
    public static Dictionary<ITEM_TYPE, short> GetEquipTextureID(this PLAY_DECK_INFO info)
    {
        var colors = new Dictionary<ITEM_TYPE, short>();
        foreach ((ITEM_TYPE type, ItemData item) in GetWornItems(info))
        {
            if (type == ITEM_TYPE.CLUB_COVER) continue;
            bool usesDefault = item == ItemData.NULL && type is ITEM_TYPE.CLOTHES or ITEM_TYPE.HAIR;
            colors[type] = usesDefault ? Inventory.GetDefaultEquipColorID(info.charType, type) : item.ColorID;
        }
        return colors;
    }

    public static int GetEquipHairColorID(this PLAY_DECK_INFO info) =>
        Items.GetItem(info.costume[(int)eCOSTUME_TYPE.HAIR]).HairColorID;

    static IEnumerable<(ITEM_TYPE Type, ItemData Item)> GetWornItems(PLAY_DECK_INFO info)
    {
        for (int i = 0; i < info.eqGearsInfo.Length; i++)
            yield return (ITEM_TYPE.WOOD + i, Items.GetItem(info.eqGearsInfo[i].itemId));
        for (int i = 0; i < info.costume.Length; i++)
            yield return (CostumeTypes[i], Items.GetItem(info.costume[i]));
    }

    /// <summary>Copies all values from one participant to another. They share nothing afterwards.</summary>
    public static void CopyTo(this JOIN_INFO src, JOIN_INFO dst)
    {
        // otherwise the fields after the golfers would be read from the wrong position
        dst.deckInfos = [.. src.deckInfos.Select(static _ => new PLAY_DECK_INFO())];
        PacketSerializer.Copy(src, dst);
    }

    /// <summary>A stamp that was never set, or is no date, counts as long past.</summary>
    public static DateTime DateTime(this DBTIMESTAMP time) =>
        TimeManager.SetTime(time) is var date && date != System.DateTime.MinValue ? date : DateOfUnsetStamp;

    public static float TotalScore(this sGAME_NOT_GAME_RESULT result)
    {
        int total = 0;
        for (int i = 0; i < Math.Min(result.playHoleCnt, result.holeScores.Length); i++) total += result.holeScores[i].score;
        return total;
    }
}
