namespace Q4;

/// <summary>What a deck of golfers is chosen for.</summary>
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
