namespace Plumefrolic;

/// <summary>A level of the season with its prizes.</summary>
/// <param name="IsCurrent">Whether it is the player's current level.</param>
/// <param name="SeenLevels">The levels that have been visible since the menu opened, so that each prize springs up only once.</param>
public sealed record PassLevel(BirdiePassRewardData Free, BirdiePassRewardData Birdie, bool IsReached, bool IsCurrent,
    HashSet<int> SeenLevels);
