namespace Plumefrolic;

/// <content>What works for somebody else's golfers, as their deck tells it.</content>
public partial class NetPlayer
{
    PLAY_DECK_INFO? DeckOf(eCHAR_TYPE chartype) => Array.FindLast(deckInfos, entry => entry.charType == chartype);

    /// <summary>The abilities that gear, caddie, learning and costumes give a character.</summary>
    public List<AbilityData> GetPlayerAbility(eCHAR_TYPE chartype)
    {
        if (DeckOf(chartype) is not { } deck) return [];
        List<AbilityData> abilities = [.. GearSetBonuses.Of(chartype, Items.GetSetPieces(deck.eqGearsInfo.Select(static gear => gear.itemId), deck.specialGearGroupId)).Abilities];
        if (CCaddieData.Instance.GetCaddie(deck.caddie)?.GetDefaultSkillData() is { } skill) abilities.Add(skill);
        abilities.AddRange(deck.caddieSkill.Select(Items.GetAbilityData).OfType<AbilityData>());
        abilities.AddRange(deck.charSkill.Select(static learned => Skills.GetCharacterSkillData(learned.groupId, learned.level)).OfType<AbilityData>());
        CCostumeData costumes = CCostumeData.Instance;
        if (costumes.GetCurrentCostumeSetLevelInfo(deck.costumeRank) is { } set) abilities.Add(set);
        abilities.AddRange(costumes.GetCurrentCostumeBookLevelInfo(chartype, deck.costumeBookLevel));
        return abilities;
    }

    /// <summary>One for each card in a character's gear.</summary>
    public IEnumerable<AbilityData> GetPlayerSkillAbility(eCHAR_TYPE chartype) =>
        DeckOf(chartype) is { } deck ? CharacterStats.CardsOf(deck) : [];
}
