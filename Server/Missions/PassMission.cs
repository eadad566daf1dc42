namespace Plumefrolic.Server;

/// <summary>A season mission. It can give points several times, and more to players with the pass.</summary>
sealed class PassMission(TableRow row)
{
    public int Season { get; } = row.Int("m_seasonId");

    public int Id { get; } = row.Int("m_id");

    public bool IsDaily { get; } = row.Text("m_missionCategory") == "DAILY";

    public Deed CountedDeed { get; } =
        new(Enum.Parse<eMISSION_TYPE>(row.Text("m_mission")), Enum.Parse<eMISSION_SUBTYPE>(row.Text("m_missionSub")), 1);

    /// <summary>In days after the start of the season.</summary>
    public int OpenDay { get; } = row.Int("m_openDay");

    readonly int countPerStep = row.Int("m_missionCount"), points = row.Int("m_freeSeasonPoint"),
        passPoints = row.Int("m_birdieSeasonPoint");

    public int Goal { get; } = row.Int("m_missionCount") * row.Int("m_loopCount");

    public int PointsFor(int before, int after, bool hasPass) =>
        (after / countPerStep - before / countPerStep) * (hasPass ? points + passPoints : points);
}
