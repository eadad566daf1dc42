namespace Plumefrolic;

/// <content>The number of golfers that a mode needs, and the chosen ones.</content>
public sealed partial class CharacterSlotManager
{
    public (int Min, int Max) GetNeedCharacterCount(eDeckType deckType) => deckType switch
    {
        eDeckType.competition when Tour.GetCompetitionCourse() is { } course =>
            ((int)course.needCharacterMin, (int)course.needCharacterMax),
        eDeckType.openInvitation when Invitational.GetCourse() is { } course =>
            ((int)course.needCharacterMin, (int)course.needCharacterMax),
        eDeckType.singlegame when League.SelectedGame is { } game => (game.need_character_min, League.GetTeamSize(game)),
        eDeckType.eventmode or eDeckType.trimode or eDeckType.learningmode when PlayQuests.CurrentPlayQuest is var quest =>
            (quest.needCharacterMin, quest.needCharacterMax),
        eDeckType.story when (int)Story.ChosenAct.mNeedCharacterCnt is > 0 and var count => (count, count),
        _ => (1, 1),
    };

    /// <summary>The first of the chosen golfers, as many as may play. If too few are chosen, the leader plays with the next ones.</summary>
    public List<eCHAR_TYPE> GetCharacterDeck(eDeckType deckType)
    {
        (int min, int max) = GetNeedCharacterCount(deckType);
        IReadOnlyList<eCHAR_TYPE> chosenGolfers = Decks.Data.GetDeck(deckType);
        if (chosenGolfers.Count >= min && chosenGolfers.All(hasCharacterSlotFormal)) return [.. chosenGolfers.Take(max)];
        List<eCHAR_TYPE> team = [PlayableLeader];
        while (team.Count < max && NextCharacterSlotFormal(team[^1]) is var next && next != team[0]) team.Add(next);
        return team;
    }

    /// <summary>
    /// Golfers without a place in this round remain in the deck for larger rounds. A friend's golfer may have taken their place.
    /// </summary>
    public void SetCharacterDeck(eDeckType deckType, IEnumerable<eCHAR_TYPE> chosenGolfers)
    {
        int max = GetNeedCharacterCount(deckType).Max;
        List<eCHAR_TYPE> team = [.. chosenGolfers];
        IReadOnlyList<eCHAR_TYPE> previousDeck = Decks.Data.GetDeck(deckType);
        int extraCount = team.Count == max ? Math.Max(previousDeck.Count - max, 0) : 0;
        Decks.Data.SetDeck(
            deckType, [.. team,
                .. previousDeck.Skip(max).Concat(previousDeck).Except(team).Where(hasCharacterSlotFormal).Take(extraCount)]);
    }
}
