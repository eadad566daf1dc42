namespace Plumefrolic;

/// <summary>A golfer in a profile, the player's own or somebody else's.</summary>
/// <param name="Stats">In tenths of a point.</param>
/// <param name="Deck">The golfer's outfit, gear and caddie.</param>
/// <param name="ServerProfile">The server's data about another player's golfer; null for the player's own.</param>
public sealed record ProfileGolfer(eCHAR_TYPE Type, int Level, int[] Stats, PLAY_DECK_INFO Deck,
    FriendCharacterProfile? ServerProfile = null)
{
    /// <summary>The trophy beside the golfer; 0 for none.</summary>
    public int PrideId => ServerProfile?.equipPride ?? Prides.GetPrideModel(Type)?.id ?? 0;

    public bool HasLearned(CharacterSkillData skill) => ServerProfile is null ? Golfers.GetSkillLevel(Type, skill.group_idx) > 0
        : ServerProfile.equipCharSkillAbilityIds.Exists(id => Items.GetAbilityData(id) is CharacterSkillData learnedSkill
            && learnedSkill.group_idx == skill.group_idx);

    public static ProfileGolfer CreateOwn(eCHAR_TYPE type)
    {
        PLAY_DECK_INFO deck = Golfers.MakeDeckInfo(type);
        deck.costumeRank = [.. deck.costumeRank.Select((_, part) => Inventory.GetEquipCostume(type, (eCOSTUME_TYPE)part)?.costumeRank
            ?? 0)];
        return new ProfileGolfer(type, deck.level, Golfers.GetCharacterStat(type), deck);
    }

    public static ProfileGolfer FromServer(FriendCharacterProfile serverProfile) =>
        new(serverProfile.charType, serverProfile.level, serverProfile.GetTotalAbility(withSetItemEffect: true),
            CharacterSlotManager.ConvertDeckInfo(serverProfile), serverProfile);
}
