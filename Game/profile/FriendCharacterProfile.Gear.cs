/*
 * Holds the seven pieces of gear as parallel fields, which Read fills by name, so renaming one
 * silently leaves it at its default. AllGear gathers the ids, totals and cards for GetTotalAbility
 * and GearIds. GetGear picks the fields of one piece by its type, and Gear packs them into a
 * GEARITEM with the golfer's slot. A new kind of gear needs its fields here, an entry in AllGear
 * and a case in GetGear.
 */
namespace Plumefrolic;

/// <content>The equipped gear. The names are those of the server's answer.</content>
public sealed partial class FriendCharacterProfile
{
    /// <summary>
    /// GetGear takes the card's item and level from the end, at indexes 5 and 6. GetTotalAbility
    /// reads the stats from the start by ability, so eABILITY_TYPE.MAX must leave these last two
    /// places free.
    /// </summary>
    const int CardValueCount = 7;

    /// <summary>
    /// 0 until the answer sets it. GetGear looks the id up in Items for the rank, which the answer
    /// doesn't supply here.
    /// </summary>
    public int equipGolfBallItemId, equipWoodItemId, equipIronItemId, equipWedgeItemId, equipPutterItemId, equipClubBagItemId,
        equipClubCoverItemId;

    /// <summary>
    /// GetTotalAbility adds only these and the card's stats; the separate bonuses below are just
    /// passed on by GetGear. The arrays must exist before Read runs, because it skips a field that
    /// holds null.
    /// </summary>
    public int[] equipGolfBallTotalAbt = CreateStats(), equipWoodTotalAbt = CreateStats(), equipIronTotalAbt = CreateStats(),
        equipWedgeTotalAbt = CreateStats(),
        equipPutterTotalAbt = CreateStats(), equipClubBagTotalAbt = CreateStats(), equipClubCoverTotalAbt = CreateStats();

    /// <summary>
    /// Passed on as the item's enchantCount. The stats gained by enchanting come from the
    /// AbtEnchant arrays and aren't calculated from this number.
    /// </summary>
    public int equipGolfBallEnchant, equipWoodEnchant, equipIronEnchant, equipWedgeEnchant, equipPutterEnchant, equipClubBagEnchant,
        equipClubCoverEnchant;

    /// <summary>
    /// Must fit in a byte, as Gear casts it. Above 0, the gear also gets the golfer as its fitting
    /// slot; at 0, that slot is NOT_EQUIP.
    /// </summary>
    public int equipGolfBallFittingLevel, equipWoodFittingLevel, equipIronFittingLevel, equipWedgeFittingLevel, equipPutterFittingLevel,
        equipClubBagFittingLevel, equipClubCoverFittingLevel;

    /// <summary>The stats that the card in the gear adds, followed by the card's item and level.</summary>
    public int[] equipGolfBallSkillCard = Card(), equipWoodSkillCard = Card(), equipIronSkillCard = Card(), equipWedgeSkillCard = Card(),
        equipPutterSkillCard = Card(), equipClubBagSkillCard = Card(), equipClubCoverSkillCard = Card();

    (int Id, int[] CreateStats, int[] Card)[] AllGear =>
    [
        (equipWoodItemId, equipWoodTotalAbt, equipWoodSkillCard), (equipIronItemId, equipIronTotalAbt, equipIronSkillCard),
        (equipWedgeItemId, equipWedgeTotalAbt, equipWedgeSkillCard), (equipPutterItemId, equipPutterTotalAbt, equipPutterSkillCard),
        (equipClubBagItemId, equipClubBagTotalAbt, equipClubBagSkillCard),
        (equipGolfBallItemId, equipGolfBallTotalAbt, equipGolfBallSkillCard),
        (equipClubCoverItemId, equipClubCoverTotalAbt, equipClubCoverSkillCard),
    ];

    /// <summary>
    /// Includes the 0 of a piece that isn't set, so there are seven entries. GetTotalAbility uses
    /// them to find the set pieces.
    /// </summary>
    public IEnumerable<int> GearIds => AllGear.Select(static gear => gear.Id);

    /// <summary>
    /// The bonus from rank. It goes second in the calls to Gear, after the total; since the four
    /// arrays have the same type, a swap would compile and show wrong figures.
    /// </summary>
    public int[] equipGolfBallAbtBonus = CreateStats(), equipWoodAbtBonus = CreateStats(), equipIronAbtBonus = CreateStats(),
        equipWedgeAbtBonus = CreateStats(),
        equipPutterAbtBonus = CreateStats(), equipClubBagAbtBonus = CreateStats(), equipClubCoverAbtBonus = CreateStats();

    /// <summary>
    /// The bonus from enchanting, third in the calls to Gear.
    /// </summary>
    public int[] equipGolfBallAbtEnchant = CreateStats(), equipWoodAbtEnchant = CreateStats(), equipIronAbtEnchant = CreateStats(),
        equipWedgeAbtEnchant = CreateStats(),
        equipPutterAbtEnchant = CreateStats(), equipClubBagAbtEnchant = CreateStats(), equipClubCoverAbtEnchant = CreateStats();

    /// <summary>
    /// The bonus from fitting, fourth and last in the calls to Gear.
    /// </summary>
    public int[] equipGolfBallAbtFitting = CreateStats(), equipWoodAbtFitting = CreateStats(), equipIronAbtFitting = CreateStats(),
        equipWedgeAbtFitting = CreateStats(),
        equipPutterAbtFitting = CreateStats(), equipClubBagAbtFitting = CreateStats(), equipClubCoverAbtFitting = CreateStats();

    /// <summary>A piece of gear as its owner has it, and the card in it.</summary>
    public (GEARITEM Gear, int Card, int CardLevel) GetGear(ITEM_TYPE gearType) => gearType switch
    {
        ITEM_TYPE.WOOD => Gear(equipWoodItemId, equipWoodEnchant, equipWoodFittingLevel, equipWoodSkillCard,
            equipWoodTotalAbt, equipWoodAbtBonus, equipWoodAbtEnchant, equipWoodAbtFitting),
        ITEM_TYPE.IRON => Gear(equipIronItemId, equipIronEnchant, equipIronFittingLevel, equipIronSkillCard,
            equipIronTotalAbt, equipIronAbtBonus, equipIronAbtEnchant, equipIronAbtFitting),
        ITEM_TYPE.WEDGE => Gear(equipWedgeItemId, equipWedgeEnchant, equipWedgeFittingLevel, equipWedgeSkillCard,
            equipWedgeTotalAbt, equipWedgeAbtBonus, equipWedgeAbtEnchant, equipWedgeAbtFitting),
        ITEM_TYPE.PUTTER => Gear(equipPutterItemId, equipPutterEnchant, equipPutterFittingLevel, equipPutterSkillCard,
            equipPutterTotalAbt, equipPutterAbtBonus, equipPutterAbtEnchant, equipPutterAbtFitting),
        ITEM_TYPE.CLUB_COVER => Gear(equipClubCoverItemId, equipClubCoverEnchant, equipClubCoverFittingLevel, equipClubCoverSkillCard,
            equipClubCoverTotalAbt, equipClubCoverAbtBonus, equipClubCoverAbtEnchant, equipClubCoverAbtFitting),
        ITEM_TYPE.CLUB_BAG => Gear(equipClubBagItemId, equipClubBagEnchant, equipClubBagFittingLevel, equipClubBagSkillCard,
            equipClubBagTotalAbt, equipClubBagAbtBonus, equipClubBagAbtEnchant, equipClubBagAbtFitting),
        ITEM_TYPE.GOLF_BALL => Gear(equipGolfBallItemId, equipGolfBallEnchant, equipGolfBallFittingLevel, equipGolfBallSkillCard,
            equipGolfBallTotalAbt, equipGolfBallAbtBonus, equipGolfBallAbtEnchant, equipGolfBallAbtFitting),
        _ => (new GEARITEM(), 0, 0),
    };

    /// <param name="stats">The total, followed by the bonuses from rank, enchanting and fitting.</param>
    (GEARITEM Gear, int Card, int CardLevel) Gear(int id, int enchant, int fitting, int[] card, params ReadOnlySpan<int[]> stats) =>
        (new GEARITEM
        {
            itemId = id, itemRank = (byte)Items.GetItem(id).rank, enchantCount = enchant, fittingLevel = (byte)fitting,
            fittingCharSlot = fitting > 0 ? (byte)charType : SIZE_DEFINE.NOT_EQUIP, equipCharSlot = (byte)charType,
            totalAbt = ToShorts(stats[0]), abtBonus = ToShorts(stats[1]), abtEnchant = ToShorts(stats[2]), abtFitting = ToShorts(stats[3]),
        }, card[^2], card[^1]);

    /// <summary>
    /// Makes a new array of the same length, so the GEARITEM doesn't share the profile's. Values
    /// must lie between -32768 and 32767 to survive the cast.
    /// </summary>
    static short[] ToShorts(int[] numbers) => [.. numbers.Select(static number => (short)number)];

    /// <summary>
    /// One place per ability, the same length as otherAbt, so GetTotalAbility can use one index for
    /// both. Every field needs its own array, because CopyNumbers writes into it in place.
    /// </summary>
    static int[] CreateStats() => new int[(int)eABILITY_TYPE.MAX];

    /// <summary>
    /// All zeros stand for no card: it adds nothing to the abilities, and GetGear returns 0 for its
    /// item and level.
    /// </summary>
    static int[] Card() => new int[CardValueCount];
}
