/*
 * Collects a golfer's abilities from the deck entry for a character. The public methods find that
 * entry through GetDeck and pass it to private overloads that read gear, caddie and costume data,
 * so GetPlayerAbility needs only one lookup for all its sources. A character without an entry
 * gives an empty result, not an error.
 */
namespace Plumefrolic;

/// <content>Abilities of other players' golfers, taken from their decks.</content>
public partial class NetPlayer
{
    /// <summary>
    /// Searches deckInfos, not the play deck, and the last entry wins if a character occurs twice.
    /// Lent gear is applied here, so gear sets follow the lent pieces when a rule replaces them.
    /// </summary>
    PLAY_DECK_INFO? GetDeck(eCHAR_TYPE chartype) => WithLentGear(Array.FindLast(deckInfos, entry => entry.charType == chartype));

    /// <summary>The abilities that a character has from gear, caddie, learned skills and costumes.</summary>
    public List<AbilityData> GetPlayerAbility(eCHAR_TYPE chartype) => GetDeck(chartype) is { } deck ? GetAbilities(deck) : [];

    /// <summary>
    /// Learned skills without data are dropped by OfType. Card abilities are not included;
    /// GetPlayerSkillAbility returns those.
    /// </summary>
    static List<AbilityData> GetAbilities(PLAY_DECK_INFO deck) => [.. GetGearSets(deck).Abilities, .. GetCaddieAbility(deck),
        .. deck.charSkill.Select(static learned => Skills.GetCharacterSkillData(learned.groupId, learned.level)).OfType<AbilityData>(),
        .. GetCostumeAbility(deck)];

    /// <summary>How many free uses of a consumable these abilities give per round, as far as the round's rules allow them.</summary>
    public int GetFreeUseCount(eCHAR_TYPE chartype, eSPEND_TYPE type) => FreeItems.GetFreeUseEffect(type) is not { } effect ? 0
        : (int)GetPlayerAbility(chartype).Where(ability => ability.m_eEffectList.Contains(effect) && !SpecialRules.IsBanAbility(ability))
            .Sum(static ability => ability.GetValue());

    public GearSetBonuses GetGearSets(eCHAR_TYPE chartype) =>
        GetDeck(chartype) is { } deck ? GetGearSets(deck) : GearSetBonuses.Of(chartype, []);

    /// <summary>
    /// Set pieces come from the equipped item ids together with the deck's special gear group.
    /// </summary>
    static GearSetBonuses GetGearSets(PLAY_DECK_INFO deck) =>
        GearSetBonuses.Of(deck.charType, Items.GetSetPieces(deck.eqGearsInfo.Select(static gear => gear.itemId), deck.specialGearGroupId));

    public IEnumerable<AbilityData> GetCaddieAbility(eCHAR_TYPE chartype) => GetDeck(chartype) is { } deck ? GetCaddieAbility(deck) : [];

    static IEnumerable<AbilityData> GetCaddieAbility(PLAY_DECK_INFO deck)
    {
        // An unknown caddie or one without a default skill adds nothing here, but the learned
        // skills still follow.
        if (CCaddieData.Instance.GetCaddie(deck.caddie)?.GetDefaultSkillData() is { } defaultSkill) yield return defaultSkill;
        foreach (AbilityData learned in deck.caddieSkill.Select(Items.GetAbilityData).OfType<AbilityData>()) yield return learned;
    }

    public IEnumerable<AbilityData> GetCostumeAbility(eCHAR_TYPE chartype) => GetDeck(chartype) is { } deck ? GetCostumeAbility(deck) : [];

    static IEnumerable<AbilityData> GetCostumeAbility(PLAY_DECK_INFO deck)
    {
        CCostumeData costumes = CCostumeData.Instance;
        // The costume rank gives at most one ability, while the book level can give several for
        // this character.
        if (costumes.GetCurrentCostumeSetLevelInfo(deck.costumeRank) is { } set) yield return set;
        foreach (AbilityData book in costumes.GetCurrentCostumeBookLevelInfo(deck.charType, deck.costumeBookLevel)) yield return book;
    }

    /// <summary>The abilities of the cards in a character's gear.</summary>
    public IEnumerable<AbilityData> GetPlayerSkillAbility(eCHAR_TYPE chartype) =>
        GetDeck(chartype) is { } deck ? CharacterStats.GetCards(deck) : [];
}
