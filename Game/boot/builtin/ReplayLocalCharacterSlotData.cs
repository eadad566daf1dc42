namespace Q4;

/// <summary>
/// A team for rounds without an account: its golfers with their strength, clothes and gear. All lists use the same index for a golfer, and
/// the same for a caddie.
/// </summary>
public sealed class ReplayLocalCharacterSlotData
{
    /// <summary>The act that they play.</summary>
    [ExcelKey("IDX")] public uint id;

    /// <summary>A text key.</summary>
    [ExcelKey("TEAM_NAME")] public string teamName = "";

    [ExcelKey("POWER")] public int[] powerArray = [];
    [ExcelKey("CONTROL")] public int[] controlArray = [];
    [ExcelKey("IMPACT")] public int[] impactArray = [];
    [ExcelKey("MENTAL")] public int[] mentalArray = [];
    [ExcelKey("PUTT")] public int[] puttArray = [];
    [ExcelKey("CHARACTER_TYPE")] public eCHAR_TYPE[] charTypeArray = [];
    [ExcelKey("CLOTHES_IDX")] public int[] clothesIdArray = [];
    [ExcelKey("HAIR_IDX")] public int[] hairIdArray = [];
    [ExcelKey("FACE_IDX")] public int[] faceIdArray = [];
    [ExcelKey("BAG_IDX")] public int[] bagIdArray = [];
    [ExcelKey("GEAR_WOOD_IDX")] public int[] gearWoodIdArray = [];
    [ExcelKey("GEAR_IRON_IDX")] public int[] gearIronIdArray = [];
    [ExcelKey("GEAR_WEDGE_IDX")] public int[] gearWedgeIdArray = [];
    [ExcelKey("GEAR_PUTTER_IDX")] public int[] gearPutterIdArray = [];
    [ExcelKey("GEAR_BAG_IDX")] public int[] gearBagIdArray = [];
    [ExcelKey("GEAR_BALL_IDX")] public int[] gearBallIdArray = [];

    /// <summary>The caddies, each for the golfer with the same index.</summary>
    [ExcelKey("CADDIE_TYPE")] public eCADDIE_TYPE[] caddieTypeArray = [];

    [ExcelKey("CADDIE_HEAD_IDX")] public int[] caddieHeadArray = [];
    [ExcelKey("CADDIE_BODY_IDX")] public int[] caddieBodyArray = [];
    [ExcelKey("CADDIE_BAG_IDX")] public int[] caddieBagArray = [];

    /// <returns>Null for a golfer who isn't in the team.</returns>
    public int[]? FindStats(eCHAR_TYPE golfer) => Array.IndexOf(charTypeArray, golfer) is >= 0 and var index
        ? [.. new[] { powerArray, controlArray, impactArray, mentalArray, puttArray }.Select(stats => stats[index] * CharacterStats.Point)]
        : null;

    public List<PLAY_DECK_INFO> CreateDeck() => [.. charTypeArray.Select((golfer, index) =>
    {
        var deck = new PLAY_DECK_INFO
        {
            charType = golfer, level = 1, caddie = eCADDIE_TYPE.MAX,
            costume = [clothesIdArray[index], hairIdArray[index], faceIdArray[index], bagIdArray[index]],
        };
        int[] gear = [gearWoodIdArray[index], gearIronIdArray[index], gearWedgeIdArray[index], gearPutterIdArray[index],
            0, gearBagIdArray[index], gearBallIdArray[index]];
        for (int i = 0; i < gear.Length; i++) deck.eqGearsInfo[i].itemId = gear[i];
        if (index < caddieTypeArray.Length)
            (deck.caddie, deck.caddieCostume) =
                (caddieTypeArray[index], [caddieHeadArray[index], caddieBodyArray[index], caddieBagArray[index]]);
        return deck;
    })];
}
