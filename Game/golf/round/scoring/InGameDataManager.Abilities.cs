namespace Q4;

/// <content>What abilities add to bird points. All golfers of a team help the one who strikes.</content>
public sealed partial class InGameDataManager
{
    readonly Dictionary<CPlayer, IReadOnlyList<AbilityData>> m_sTeamAbilityList = [];
    readonly List<AbilityData> teamAbilities = [], bonusAbilities = [];

    /// <summary>The sum of all bonuses on the points for single kinds of shots.</summary>
    RoundBonus bonus = new();

    /// <summary>The abilities that help all of the player's golfers. An ability that several golfers have is listed once.</summary>
    public IReadOnlyList<AbilityData> TeamAbilities => teamAbilities;

    /// <summary>The abilities shared in a room: members of a clan help each other.</summary>
    public IReadOnlyList<AbilityData> ClubAbilities { get; set; } = [];

    /// <summary>The ability that gives the player's next golfer a special skill; 0 for none.</summary>
    public long m_nNextTurnGetSpecialSkillAbilityIdx;

    /// <summary>The bonus on the round's whole sum, in percent.</summary>
    public int GetTotalBirdiePointIncreaseEffect() =>
        SumBonuses(bonusAbilities.Where(static ability => !ability.HasEnded)).BirdPointPercent;

    static RoundBonus SumBonuses(IEnumerable<AbilityData> abilities)
    {
        var bonus = new RoundBonus();
        foreach (AbilityData ability in abilities) bonus.Add(ability.effect, (int)ability.value);
        return bonus;
    }

    /// <summary>Resets everything for a new round, which may have other golfers.</summary>
    public void ClearBirdiePointSetItemEffects()
    {
        m_sTeamAbilityList.Clear();
        ClubAbilities = [];
        m_nNextTurnGetSpecialSkillAbilityIdx = 0;
        Recount();
    }

    /// <summary>Replaces the abilities of one of the player's golfers.</summary>
    public void SetTeamAbility(CPlayer golfer, IReadOnlyList<AbilityData> abilities)
    {
        m_sTeamAbilityList[golfer] = abilities;
        Recount();
    }

    /// <summary>The strongest such ability in the team; 0 if there is none.</summary>
    public float GetBestTeamAbility(eABILITY_EFFECT effect) =>
        GetBestValue(m_sTeamAbilityList.Values.SelectMany(static abilities => abilities), effect);

    public static float GetBestValue(IEnumerable<AbilityData> abilities, eABILITY_EFFECT effect) => abilities
        .Where(ability => ability.m_eEffectList.Contains(effect)).Select(static ability => ability.GetValue()).DefaultIfEmpty().Max();

    /// <summary>
    /// An ability that several golfers have counts once. A friend's golfer helps with the strokes but doesn't increase the bird points.
    /// </summary>
    void Recount()
    {
        teamAbilities.Clear();
        teamAbilities.AddRange(m_sTeamAbilityList.Values.SelectMany(static abilities => abilities)
            .Where(static ability => ability.IsTeamAbility()).Distinct());
        bonusAbilities.Clear();
        bonusAbilities.AddRange(m_sTeamAbilityList.Where(static entry => !entry.Key.m_bFriendChar)
            .SelectMany(static entry => entry.Value).Distinct());
        bonus = SumBonuses(bonusAbilities);
    }
}
