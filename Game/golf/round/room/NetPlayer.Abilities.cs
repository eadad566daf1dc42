namespace Plumefrolic;

/// <content>What works for somebody else's golfers, as their deck tells it.</content>
public partial class NetPlayer
{
    PLAY_DECK_INFO? DeckOf(eCHAR_TYPE chartype) => Array.FindLast(deckInfos, entry => entry.charType == chartype);

    /// <summary>The abilities that gear, caddie, learning and costumes give a character.</summary>
    public List<AbilityData> GetPlayerAbility(eCHAR_TYPE chartype)
    {
        if (DeckOf(chartype) is not { } deck) return [];
        List<AbilityData> abilities = [.. GearSetBonuses.Of(chartype, GetSetPieces(deck)).Abilities];
        if (CCaddieData.Instance.GetCaddie(deck.caddie)?.GetDefaultSkillData() is { } skill) abilities.Add(skill);
        foreach (long id in deck.caddieSkill.Concat(deck.charSkill.Select(static learned => learned.abilityId)))
            if (ItemManager.Instance.GetAbilityData(id) is { } ability) abilities.Add(ability);
        CCostumeData costumes = CCostumeData.Instance;
        if (costumes.GetCurrentCostumeSetLevelInfo(deck.costumeRank) is { } set) abilities.Add(set);
        abilities.AddRange(costumes.GetCurrentCostumeBookLevelInfo(chartype, deck.costumeBookLevel));
        return abilities;
    }

    static List<SetItemSubData> GetSetPieces(PLAY_DECK_INFO deck)
    {
        List<SetItemSubData> pieces = [];
        foreach (PLAY_DECK_EQUIP_GEAR_INFO gear in deck.eqGearsInfo)
        {
            ItemData item = ItemManager.Instance.GetItem(gear.itemId);
            if (item.GetOtherSetGroupId(deck.specialGearGroupId) is > 0 and var group) pieces.Add(new SetItemSubData(group, item.gearInfo.setSubGroupID));
        }
        return pieces;
    }

    /// <summary>One for each card in a character's gear.</summary>
    public IEnumerable<AbilityData> GetPlayerSkillAbility(eCHAR_TYPE chartype) =>
        DeckOf(chartype) is { } deck ? CharacterStats.CardsOf(deck) : [];
}
