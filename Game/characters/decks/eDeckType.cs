namespace Q4;

/// <summary>The purposes of decks of golfers.</summary>
public enum eDeckType
{
    match,
    competition,
    story,
    training,
    practice,
    minigame,
    openInvitation,
    costume_shop,
    costume_book,
    character_costume,
    singlegame,
    teammatch,
    eventmode,
    trimode,
    learningmode,
    friendlymatch,
    clanwar,
}
