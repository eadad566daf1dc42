namespace Plumefrolic;

/// <summary>A golfer on the board of the first hole, and the score to beat.</summary>
public sealed class RankTableData
{
    [ExcelKey("SCORE_TYPE")] public BuiltInContentController.eBuiltInTutorialHoleInScore scoreType;
    [ExcelKey("NAME")] public string nameKey = "";
    [ExcelKey("SCORE")] public int score;
}
