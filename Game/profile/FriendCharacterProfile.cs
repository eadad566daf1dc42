namespace Plumefrolic;

/// <summary>
/// One golfer of another player, as sent by the server. Abilities are power, control, impact, mental strength and putting, in tenths.
/// </summary>
public sealed partial class FriendCharacterProfile
{
    public eCHAR_TYPE charType = eCHAR_TYPE.D01;
    public int level;

    // Costume parts, each with its item and its rank.

    public int[] equipCostumeClothes = new int[2], equipCostumeHair = new int[2], equipCostumeFace = new int[2],
        equipCostumeBag = new int[2];

    /// <summary>A caddie's type; 255 or less than 0 for none.</summary>
    public int equipCaddie = SIZE_DEFINE.NOT_EQUIP;

    public int equipCaddieCostumeHead, equipCaddieCostumeBody, equipCaddieCostumeBag;

    /// <summary>The trophy that stands beside the golfer; 0 for none.</summary>
    public int equipPride;

    /// <summary>Abilities of the skills that the golfer has learned.</summary>
    public List<long> equipCharSkillAbilityIds = [];

    /// <summary>The set that the player's special gear counts for.</summary>
    public int specialGearGroupId;

    /// <summary>The abilities from all sources except the golfer's base values, gear and costume.</summary>
    public int[] otherAbt = new int[(int)eABILITY_TYPE.MAX];

    /// <summary>The caddie's share of <see cref="otherAbt"/>.</summary>
    public int[] caddieAbt = new int[(int)eABILITY_TYPE.MAX];

    public int[] GetTotalAbility(bool withSetItemEffect)
    {
        var total = (int[])otherAbt.Clone();
        foreach ((_, int[] gear, int[] card) in AllGear)
            for (int i = 0; i < total.Length; i++) total[i] += gear[i] + card[i]; // the card's number and level come after its stats
        if (Skills.GetCharacterData(charType) is { } baseStats)
            AddStats([baseStats.default_power, baseStats.default_control, baseStats.default_impact, baseStats.default_mental,
                baseStats.default_putt],
                CharacterStats.Point);
        if (withSetItemEffect)
            AddStats(InventoryManager.GetAbilityStat(GearSetBonuses.Of(charType, Items.GetSetPieces(GearIds, specialGearGroupId)).Abilities,
                eShowStatType.ALL));
        AddStats(InventoryManager.GetAbilityStat(GetCostumeAbilityList(), eShowStatType.ALL));
        return total;

        void AddStats(int[] stats, int factor = 1)
        {
            for (int i = 0; i < total.Length; i++) total[i] += stats[i] * factor;
        }
    }

    /// <summary>The set bonus for the ranks of the costume's four parts, if there is one.</summary>
    public IReadOnlyList<AbilityData> GetCostumeAbilityList()
    {
        int[] ranks = [equipCostumeClothes[1], equipCostumeHair[1], equipCostumeFace[1], equipCostumeBag[1]];
        if (ranks.Any(static rank => rank is < 0 or > byte.MaxValue)) return [];
        return Costumes.GetCurrentCostumeSetLevelInfo([.. ranks.Select(static rank => (byte)rank)]) is { } set ? [set] : [];
    }
}
