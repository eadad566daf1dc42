namespace Q4;

/// <content>Converts between the item kinds of the tables and those of the server.</content>
public sealed partial class ItemManager
{
    /// <summary>Gear doesn't use this number; see <see cref="GetServerGearType"/>.</summary>
    public static eITEM_TYPE GetServerItemType(ITEM_TYPE type) => type switch
    {
        >= ITEM_TYPE.CLOTHES and <= ITEM_TYPE.BACK => eITEM_TYPE.COSTUME,
        ITEM_TYPE.EMOTICON => eITEM_TYPE.EMOTICON,
        ITEM_TYPE.USE => eITEM_TYPE.SPEND,
        ITEM_TYPE.GEAR_SCROLL => eITEM_TYPE.GEAR_SCROLL,
        ITEM_TYPE.LUCKY_BOX => eITEM_TYPE.LUCKYBOX,
        ITEM_TYPE.GEAR_PIECE => eITEM_TYPE.GEAR_PIECE,
        ITEM_TYPE.COUPON => eITEM_TYPE.COUPON,
        ITEM_TYPE.TICKET => eITEM_TYPE.TICKET,
        ITEM_TYPE.BUFF => eITEM_TYPE.BUFF,
        ITEM_TYPE.CADDIE_FOOD => eITEM_TYPE.CADDIE_FOOD,
        _ => eITEM_TYPE.NONE,
    };

    /// <summary>The server's kind of any item that a player can own, including gear, cards and pieces of clothes.</summary>
    public static eITEM_TYPE GetServerKind(ITEM_TYPE type) => type switch
    {
        > ITEM_TYPE.NULL and <= ITEM_TYPE.GOLF_BALL => eITEM_TYPE.GEAR,
        ITEM_TYPE.SKILL_CARD => eITEM_TYPE.SKILL_CARD,
        ITEM_TYPE.COSTUME_PIECE => eITEM_TYPE.COSTUME_PIECE,
        _ => GetServerItemType(type),
    };

    /// <summary>NONE counts as a wood.</summary>
    public static ITEM_TYPE GetClientGearType(eGEAR_TYPE type) => type == eGEAR_TYPE.NONE ? ITEM_TYPE.WOOD : (ITEM_TYPE)(type + 1);

    public static eGEAR_TYPE GetServerGearType(ITEM_TYPE type) => type == ITEM_TYPE.NULL ? eGEAR_TYPE.WOOD : (eGEAR_TYPE)(type - 1);

    public static eCOSTUME_TYPE GetServerCostumeType(ITEM_TYPE type) =>
        type is >= ITEM_TYPE.CLOTHES and <= ITEM_TYPE.BAG ? (eCOSTUME_TYPE)(type - ITEM_TYPE.CLOTHES) : eCOSTUME_TYPE.NONE;

    public static bool IsMoneyType(eITEM_TYPE type) =>
        type is eITEM_TYPE.CASH or eITEM_TYPE.PAY_CASH or eITEM_TYPE.GOLD or eITEM_TYPE.CUPIN_KEY
        or eITEM_TYPE.COIN or eITEM_TYPE.CLUB_COIN or eITEM_TYPE.MILEAGE or eITEM_TYPE.TEAMRANKING_COIN or eITEM_TYPE.EVENT_TICKET
        or eITEM_TYPE.FRIENDSHIP_POINT;

    public static bool IsBoxType(eITEM_TYPE type) => type is eITEM_TYPE.PACKAGE or eITEM_TYPE.LUCKYBOX or eITEM_TYPE.SELECT_PACKAGE;

    // Ten stars make a moon, and a rank is worth two enchant levels.
    public static int GetStarCount(int enchantCount, int rank) => GetGrade(enchantCount, rank) % 10 + 1;

    public static int GetMoonCount(int enchantCount, int rank) => GetGrade(enchantCount, rank) / 10 % 10;

    static int GetGrade(int enchantCount, int rank) => enchantCount + 2 * rank + 9;

    public bool IsMaxEnchant(int itemId, int enchantCount) => GetItem(itemId).gearInfo.maxEnchant == enchantCount;
}
