namespace Plumefrolic;

/// <content>The worn gear, named as the server's pages name it.</content>
public sealed partial class FriendCharacterProfile
{
    const int CardValues = 7;

    public int equipGolfBallItemId, equipWoodItemId, equipIronItemId, equipWedgeItemId, equipPutterItemId, equipClubBagItemId, equipClubCoverItemId;

    public int[] equipGolfBallTotalAbt = Stats(), equipWoodTotalAbt = Stats(), equipIronTotalAbt = Stats(), equipWedgeTotalAbt = Stats(),
        equipPutterTotalAbt = Stats(), equipClubBagTotalAbt = Stats(), equipClubCoverTotalAbt = Stats();

    public int equipGolfBallEnchant, equipWoodEnchant, equipIronEnchant, equipWedgeEnchant, equipPutterEnchant, equipClubBagEnchant,
        equipClubCoverEnchant;

    public int equipGolfBallFittingLevel, equipWoodFittingLevel, equipIronFittingLevel, equipWedgeFittingLevel, equipPutterFittingLevel,
        equipClubBagFittingLevel, equipClubCoverFittingLevel;

    /// <summary>What the card in the gear adds to the stats, then the card's item and its level.</summary>
    public int[] equipGolfBallSkillCard = Card(), equipWoodSkillCard = Card(), equipIronSkillCard = Card(), equipWedgeSkillCard = Card(),
        equipPutterSkillCard = Card(), equipClubBagSkillCard = Card(), equipClubCoverSkillCard = Card();

    (int Id, int[] Stats, int[] Card)[] Gears =>
    [
        (equipWoodItemId, equipWoodTotalAbt, equipWoodSkillCard), (equipIronItemId, equipIronTotalAbt, equipIronSkillCard),
        (equipWedgeItemId, equipWedgeTotalAbt, equipWedgeSkillCard), (equipPutterItemId, equipPutterTotalAbt, equipPutterSkillCard),
        (equipClubBagItemId, equipClubBagTotalAbt, equipClubBagSkillCard), (equipGolfBallItemId, equipGolfBallTotalAbt, equipGolfBallSkillCard),
        (equipClubCoverItemId, equipClubCoverTotalAbt, equipClubCoverSkillCard),
    ];

    static int[] Stats() => new int[(int)eABILITY_TYPE.MAX];

    static int[] Card() => new int[CardValues];
}
