namespace Q4;

/// <summary>Who plays in each mode, in turn order.</summary>
public sealed class DeckData
{
    readonly Dictionary<eDeckType, List<eCHAR_TYPE>> m_deckDic = [];

    /// <summary>Empty until the player has chosen.</summary>
    public IReadOnlyList<eCHAR_TYPE> GetDeck(eDeckType type) => m_deckDic.GetValueOrDefault(type) ?? [];

    public void SetDeck(eDeckType type, IEnumerable<eCHAR_TYPE> deck)
    {
        m_deckDic[type] = [.. deck];
        CharacterDeckManager.Instance.Save();
    }
}
