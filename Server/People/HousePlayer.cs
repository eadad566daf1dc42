namespace Plumefrolic.Server;

/// <summary>A player that is simulated by the server.</summary>
/// <param name="Number">The index among all house players.</param>
/// <param name="Golfer">The golfer who leads the team.</param>
sealed record HousePlayer(int Number, string Name, eCHAR_TYPE Golfer, int Level, Temperament Temperament, string Clan)
{
    const int LevelsPerGrade = 6;

    static readonly IReadOnlyList<TableRow> Grades = TableRow.Read("MATCH_GRADE_RULE_TABLE");

    public long Key => HouseKey.Of(Number, Golfer);

    /// <summary>The grade in ranked matches for the player's level.</summary>
    public eMATCH_GRADE Grade => (eMATCH_GRADE)Math.Min(Level / LevelsPerGrade + 1, (int)eMATCH_GRADE.DIAMOND);

    public int LadderPoint => Grades.First(row => row.Text("GRADE") == $"{Grade}").Int("MIN_LP") + Number;
}
