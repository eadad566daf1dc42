namespace Q4;

/// <summary>Who plays in each mode, in turn order.</summary>
public sealed class DeckData
{
    readonly Dictionary<eDeckType, List<eCHAR_TYPE>> m_deckDic = [];

    /// <summary>Empty until the player has chosen.</summary>
    public IReadOnlyList<eCHAR_TYPE> GetDeck(eDeckType type) => m_deckDic.GetValueOrDefault(type) ?? [];

    public static eDeckType FindDeckTypeOfMultiDeck(eCHAR_DECK_TYPE type) => type switch
    {
        eCHAR_DECK_TYPE.MATCH => eDeckType.match,
        eCHAR_DECK_TYPE.CLUB_MATCH => eDeckType.clanwar,
        _ => eDeckType.friendlymatch,
    };

    /// <summary>The server's name for a deck that others meet; NONE for one that only the device knows.</summary>
    public static eCHAR_DECK_TYPE GetMultiDeckType(eDeckType type) => type switch
    {
        eDeckType.match => eCHAR_DECK_TYPE.MATCH,
        eDeckType.clanwar => eCHAR_DECK_TYPE.CLUB_MATCH,
        eDeckType.friendlymatch => eCHAR_DECK_TYPE.FRIENDLY_MATCH,
        _ => eCHAR_DECK_TYPE.NONE,
    };

    /// <summary>Replaces the local decks, because the player may have changed them, or started again, on another device.</summary>
    public void ImportMultiDeckFromServer(IEnumerable<CHAR_DECK_PACKET> decks)
    {
        for (eCHAR_DECK_TYPE type = eCHAR_DECK_TYPE.MATCH; type < eCHAR_DECK_TYPE.MAX; type++)
            m_deckDic.Remove(FindDeckTypeOfMultiDeck(type));
        foreach (CHAR_DECK_PACKET deck in decks)
            SetDeck(FindDeckTypeOfMultiDeck(deck.deckType), deck.deckInfo.Select(golfer => (eCHAR_TYPE)golfer)
                .Where(golfer => Golfers.GetSlotInfo(golfer) is not null));
    }

    public void SetDeck(eDeckType type, IEnumerable<eCHAR_TYPE> deck)
    {
        m_deckDic[type] = [.. deck];
        Changes.Mark();
        Decks.Save();
    }
}
