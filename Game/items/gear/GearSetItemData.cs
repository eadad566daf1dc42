namespace Q4;

/// <summary>A gear set, which gives bonuses when enough of its pieces are worn.</summary>
public sealed class GearSetItemData
{
    [ExcelKey("SET_GROUP_ID")] public int idx;
    [ExcelKey("SORT")] public int sortOrder;

    /// <summary>Special gear of this rank counts as a piece of it.</summary>
    [ExcelKey("SPECIAL_GEAR_RANK")] public eITEM_RANK rank;
    [ExcelKey("SET1_COUNT")] public int setFirstCount;
    [ExcelKey("SET1_ABILITY_ID1")] public long setFirstAbilityId1;
    [ExcelKey("SET1_ABILITY_ID2")] public long setFirstAbilityId2;
    [ExcelKey("SET1_ABILITY_ID3")] public long setFirstAbilityId3;
    [ExcelKey("SET2_COUNT")] public int setSecondCount;
    [ExcelKey("SET2_ABILITY_ID1")] public long setSecondAbilityId1;
    [ExcelKey("SET2_ABILITY_ID2")] public long setSecondAbilityId2;
    [ExcelKey("SET2_ABILITY_ID3")] public long setSecondAbilityId3;
    [ExcelKey("SET_NAME")] public string name = "";

    /// <summary>Where it comes from.</summary>
    [ExcelKey("SET_GET_INFO")] public string source = "";
    [ExcelKey("ROTATION_GEAR_BOX")] public bool rotation_gear_box;

    /// <summary>The bonuses for a few pieces, then those for more.</summary>
    public GearSetTier[] Tiers =>
    [
        new(this, true, setFirstCount, [setFirstAbilityId1, setFirstAbilityId2, setFirstAbilityId3]),
        new(this, false, setSecondCount, [setSecondAbilityId1, setSecondAbilityId2, setSecondAbilityId3]),
    ];

    /// <param name="pieceCount">The number of worn pieces; null for all possible bonuses.</param>
    public List<AbilityData> GetTotalAbilityList(int pieceCount = int.MaxValue) =>
        [.. Tiers.Where(tier => tier.Count <= pieceCount).SelectMany(tier => tier.AbilityIds)
            .Select(Items.GetAbilityData).OfType<AbilityData>()];
}
