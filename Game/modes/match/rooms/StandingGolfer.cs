namespace Plumefrolic;

/// <summary>
/// Who stands at a place of a room's picture, and in what. A golfer who hasn't changed stays, however often the room is drawn.
/// </summary>
struct StandingGolfer
{
    byte[]? look;

    /// <param name="deck">Null if nobody shall stand there.</param>
    /// <returns>Whether somebody else comes, or the same one in other things. As long as the stage belongs to a profile, nobody
    /// does.</returns>
    public bool Becomes(PLAY_DECK_INFO? deck)
    {
        if (Windows.IsStageTaken) return false;
        byte[]? next = deck is null ? null : PacketSerializer.Serialize(deck);
        if (next.AsSpan().SequenceEqual(look)) return false;
        look = next;
        return true;
    }
}
