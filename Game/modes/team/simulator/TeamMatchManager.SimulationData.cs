namespace Q4;

/// <content>The data for simulating a hole.</content>
public sealed partial class TeamMatchManager
{
    /// <param name="MyPlayer">Whether the golfer belongs to this device's player.</param>
    /// <param name="HoleNum">The cup, counted from 0.</param>
    /// <param name="CharacterProfile">The opponent's golfer; null for the player's own.</param>
    /// <param name="BuffAbility">In whole points, one for each stat; null for none.</param>
    public sealed record SimulationData(bool MyPlayer, uint CourseID, int HoleNum, PLAY_DECK_INFO PlayDeckInfo,
        FriendCharacterProfile? CharacterProfile = null, int[]? BuffAbility = null);
}
