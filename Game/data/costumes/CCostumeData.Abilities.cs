namespace Plumefrolic;

/// <content>What costumes do beyond their looks: bonuses for ranks and book levels, and the special animations of sets.</content>
public sealed partial class CCostumeData
{
    const int PartCount = 4;

    List<CostumeBookAbilityTable> costumeBookAbilityScript = [];
    List<CostumeGradeSet> costumeGradeSetScript = [];
    readonly Dictionary<int, CostumeSetAnimation> costumeSetAnimationScript = [];

    void ParseAbilities()
    {
        costumeBookAbilityScript = BinaryParser.StartLoadData<CostumeBookAbilityTable>("COSTUME_BOOK_ABILITY_TABLE_data");
        foreach (CostumeBookAbilityTable level in costumeBookAbilityScript)
            Items.AddAbilityData(level, ABILITY_SOURCE.COSTUME_BOOK_ABILITY);
        costumeGradeSetScript = BinaryParser.StartLoadData<CostumeGradeSet>("COSTUME_GRADE_SET_TABLE_data");
        foreach (CostumeGradeSet set in costumeGradeSetScript) Items.AddAbilityData(set, ABILITY_SOURCE.COSTUME_GRADE_SET);
    }

    void ParseSetAnimations()
    {
        costumeSetAnimationScript.Clear();
        foreach (CostumeSetAnimation set in BinaryParser.StartLoadData<CostumeSetAnimation>("COSTUME_SET_ANIMATION_data"))
        {
            set.FillAnimationList();
            costumeSetAnimationScript.TryAdd(set.group_id, set);
        }
    }

    public IReadOnlyList<CostumeGradeSet> GetCostumeGradeSetList() => costumeGradeSetScript;

    public List<CostumeBookAbilityTable> GetCharacterCostumeBookGradeInfo(eCHAR_TYPE character) =>
        costumeBookAbilityScript.FindAll(row => row.character == character);

    public int GetBookMaxLevel(eCHAR_TYPE character) => costumeBookAbilityScript.Count(row => row.character == character);

    /// <summary>How many costumes must be in the book for a level.</summary>
    public int GetNeedCostumeCount(eCHAR_TYPE character, int level) =>
        costumeBookAbilityScript.Find(row => row.character == character && row.grade == level)?.count ?? 0;

    public CostumeSetAnimation? GetCostumeThemeAniSet(int group) => costumeSetAnimationScript.GetValueOrDefault(group);

    /// <summary>All bonuses that one of the player's golfers gets from worn costumes and the costume book.</summary>
    /// <param name="originStat">Counts the player's own costumes, even if a special rule prescribes others.</param>
    public List<AbilityData> GetCostumeAbilityList(eCHAR_TYPE character, bool originStat)
    {
        List<AbilityData> abilities = [];
        if (GetCurrentCostumeSetLevelInfo(GetWornRanks(character, originStat)) is { } set) abilities.Add(set);
        abilities.AddRange(GetCurrentCostumeBookLevelInfo(character, GetCostumeBookLevel(character)));
        return abilities;
    }

    /// <summary>The values from which other players' games calculate the same bonuses.</summary>
    public (byte[] Ranks, byte BookLevel) GetCostumeRanks(eCHAR_TYPE character) =>
        (GetWornRanks(character, originStat: false), (byte)GetCostumeBookLevel(character));

    static byte[] GetWornRanks(eCHAR_TYPE character, bool originStat) =>
        [.. Enumerable.Range(0, PartCount).Select(part => GetWornRank(character, part, originStat))];

    static byte GetWornRank(eCHAR_TYPE character, int part, bool originStat) =>
        !originStat && FindPrescribedCostume(character, part) is { } prescribedId && Items.GetItem(prescribedId) is var item
        && item != ItemData.NULL
            ? (byte)item.rank
            : Inventory.GetEquipCostume(character, (eCOSTUME_TYPE)part)?.costumeRank ?? 0;

    static int? FindPrescribedCostume(eCHAR_TYPE character, int part) =>
        SpecialRules.GetItemTableID(eSPECIAL_RULE_CATEGORY.COSTUME_EQUIP, character, ITEM_TYPE.CLOTHES + part);

    /// <summary>The first bonus that the worn ranks reach. Four pieces of a rank only reach bonuses that ask for four.</summary>
    public CostumeGradeSet? GetCurrentCostumeSetLevelInfo(ReadOnlySpan<byte> ranks)
    {
        int legendaryCount = ranks[..PartCount].Count((byte)eITEM_RANK.LEGENDARY);
        int epicCount = ranks[..PartCount].Count((byte)eITEM_RANK.EPIC);
        return costumeGradeSetScript.Find(row =>
        {
            int wornCount = row.rank == (int)eITEM_RANK.LEGENDARY ? legendaryCount : epicCount;
            return wornCount >= row.count && (wornCount < PartCount || row.count == PartCount);
        });
    }

    public List<CostumeBookAbilityTable> GetCurrentCostumeBookLevelInfo(eCHAR_TYPE character, int level) =>
        costumeBookAbilityScript.FindAll(row => row.character == character && row.grade <= level);

    /// <summary>The set whose animations the player's golfer uses because enough of it is worn, or -1.</summary>
    public int GetCurrentCostumeThemeAniSetIdx(eCHAR_TYPE character)
    {
        Span<int> wornCostumes = stackalloc int[PartCount];
        for (int i = 0; i < PartCount; i++)
            wornCostumes[i] = FindPrescribedCostume(character, i) ?? Inventory.GetEquipCostume(character, (eCOSTUME_TYPE)i)?.costumeId ?? 0;
        return GetCostumeThemeAniSetIdx(wornCostumes);
    }

    public int GetCostumeThemeAniSetIdx(PLAY_DECK_INFO? deck) => deck is null ? -1 : GetCostumeThemeAniSetIdx(deck.costume);

    /// <param name="costumes">Clothes, hair, face and bag.</param>
    public int GetCostumeThemeAniSetIdx(ReadOnlySpan<int> costumes)
    {
        Span<int> sets = stackalloc int[PartCount];
        for (int i = 0; i < PartCount; i++) sets[i] = Items.GetItem(costumes[i]).costume_set_id;
        foreach (int set in sets)
            if (set > 0 && GetCostumeThemeAniSet(set) is { } animations && sets.Count(set) >= animations.set_count) return set;
        return -1;
    }
}
