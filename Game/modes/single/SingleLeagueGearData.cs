namespace Q4;

/// <summary>The gear that the league lends to a player. It grows by bird points.</summary>
/// <param name="PrevBirdPoint">What it had before the last round.</param>
public sealed record SingleLeagueGearData(string img_icon, int PrevBirdPoint, int BirdPoint, int level_up_point, int max_level)
{
    public int m_AddBirdPoint => BirdPoint - PrevBirdPoint;

    public int PrevLevel => LevelAt(PrevBirdPoint);

    public int Level => LevelAt(BirdPoint);

    int LevelAt(int points) => Math.Min(points / level_up_point, max_level);

    /// <summary>The share of the way to the next level; whole on the highest.</summary>
    public float ProgressAt(int points) => LevelAt(points) >= max_level ? 1f : points % level_up_point / (float)level_up_point;
}
