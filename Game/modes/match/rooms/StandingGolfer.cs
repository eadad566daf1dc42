namespace Plumefrolic;

/// <summary>
/// The golfer at one place of a room, with the current look. A golfer who hasn't changed isn't replaced when the room is redrawn.
/// </summary>
struct StandingGolfer
{
    byte[]? look;

    /// <param name="deck">Null if the place is empty.</param>
    /// <returns>Whether the golfer or its clothes have changed. False while a profile uses the stage.</returns>
    public bool TryChange(PLAY_DECK_INFO? deck)
    {
        if (Windows.IsStageInUse) return false;
        byte[]? newLook = deck is null ? null : PacketSerializer.Serialize(deck);
        if (newLook.AsSpan().SequenceEqual(look)) return false;
        look = newLook;
        return true;
    }
}
