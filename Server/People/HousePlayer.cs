namespace Plumefrolic.Server;

/// <summary>A captain whom the server plays.</summary>
/// <param name="Number">Among all house players, from 0.</param>
/// <param name="Golfer">Who leads the team.</param>
sealed record HousePlayer(int Number, string Name, eCHAR_TYPE Golfer, int Level, Temper Temper, string Clan)
{
    const int LevelsOfAGrade = 6;

    static readonly IReadOnlyList<TableRow> Grades = TableRow.Read("MATCH_GRADE_RULE_TABLE");

    public long Key => HouseKey.Of(Number, Golfer);

    /// <summary>What one of this level makes of ranked matches.</summary>
    public eMATCH_GRADE Grade => (eMATCH_GRADE)Math.Min(Level / LevelsOfAGrade + 1, (int)eMATCH_GRADE.DIAMOND);

    public int LadderPoint => Grades.First(row => row.Text("GRADE") == $"{Grade}").Int("MIN_LP") + Number;
}
