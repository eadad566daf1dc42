namespace Q4;

/// <summary>The gear that the league lends to a player. It grows by bird points.</summary>
/// <param name="PrevBirdPoint">What it had before the last round.</param>
public sealed record SingleLeagueGearData(SingleLeagueGearGroup GearGroup, int PrevBirdPoint, int BirdPoint)
{
    public int m_AddBirdPoint => BirdPoint - PrevBirdPoint;

    public int Level => LevelAt(BirdPoint);

    /// <summary>Shown levels begin at 1, even before the first bird point.</summary>
    public int ShownLevel => Math.Max(Level, 1);

    public int PrevShownLevel => Math.Max(LevelAt(PrevBirdPoint), 1);

    public int level_up_point => (int)GearGroup.level_up_point;

    public byte Grade => GearGroup.GradeAt(Level);

    public bool IsMaxLevel => Level >= GearGroup.max_level;

    public SingleLeagueGearTable? Look => LeagueGear.FindLook(GearGroup.type, Grade);

    public int LevelAt(int points) => Math.Min(level_up_point == 0 ? 0 : points / level_up_point, GearGroup.max_level);

    /// <summary>The progress towards the next level, from 0 to 1; always 1 at the highest.</summary>
    public float ProgressAt(int points) => LevelAt(points) >= GearGroup.max_level ? 1f : points % level_up_point / (float)level_up_point;
}
