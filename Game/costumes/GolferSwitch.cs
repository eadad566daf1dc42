namespace Plumefrolic;

/// <summary>Shows the current golfer or caddie, and switches to the next one.</summary>
public sealed class GolferSwitch : Component
{
    /// <summary>The minimum time between two switches, so that each golfer is visible.</summary>
    const float MinSwitchInterval = 0.5f;

    public Image m_Face;
    public Q4Text m_Name;

    /// <summary>1 for the next one, -1 for the one before.</summary>
    public Action<int>? NeighborRequested { get; set; }

    /// <summary>Receives a golfer that the player has picked from the list of all. If it is null, the face isn't a button.</summary>
    public Action<eCHAR_TYPE>? GolferPicked { get; set; }

    /// <summary>The purpose for which the golfer is picked.</summary>
    public eDeckType m_Deck;

    double nextSwitchTime;

    public void Show(eCHAR_TYPE golfer)
    {
        UIUtil.ShowGolferIcon(golfer, m_Face);
        m_Name.TextKey = $"NPC_NAME_{golfer}";
    }

    public void Show(CCaddie caddie)
    {
        UIUtil.ChangeSprite("Icons/", $"caddie-{caddie.type}", m_Face);
        m_Name.TextKey = caddie.name;
    }

    public void OnClickPrevious() => RequestNeighbor(-1);

    public void OnClickNext() => RequestNeighbor(1);

    void RequestNeighbor(int direction)
    {
        if (Clock.RealTime < nextSwitchTime) return;
        nextSwitchTime = Clock.RealTime + MinSwitchInterval;
        NeighborRequested?.Invoke(direction);
    }

    /// <summary>Opens the window with all golfers.</summary>
    public void OnCharacterSelect()
    {
        if (GolferPicked is { } pickedCallback)
            Windows.ShowCharacterSelectPopup(m_Deck, () => pickedCallback(Golfers.GetCharacterDeck(m_Deck)[0]));
    }

    /// <returns>The next or previous golfer among all in the game.</returns>
    public static eCHAR_TYPE GetNeighborInGame(eCHAR_TYPE golfer, int direction)
    {
        List<eCHAR_TYPE> all = [.. Golfers.ActiveCharacters];
        return all[(all.IndexOf(golfer) + direction + all.Count) % all.Count];
    }

    /// <returns>The next or previous golfer in the team, even if the given one isn't in it.</returns>
    public static eCHAR_TYPE GetNeighborInTeam(eCHAR_TYPE golfer, int direction) =>
        direction > 0 ? Golfers.NextCharacterSlotFormal(golfer) : Golfers.PrevCharacterSlotFormal(golfer);
}
