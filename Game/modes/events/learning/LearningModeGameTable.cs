namespace Plumefrolic;

/// <summary>One level of a trick.</summary>
public sealed class LearningModeGameTable
{
    [ExcelKey("gameGroup")] public int gameGroup;
    [ExcelKey("level")] public int level;
    [ExcelKey("gameRule")] public eGAME_RULE gameRule;

    /// <summary>The worst score with which a hole still counts, where that matters.</summary>
    [ExcelKey("holeScore")] public eSCORE holeScore = eSCORE.SCORE_NONE;

    /// <summary>The stages, which alternate each time that the trick opens.</summary>
    [ExcelKey("Quest_Id")] public int[] Quest_Id = [];

    /// <summary>The group of required results.</summary>
    [ExcelKey("result_Group")] public int result_Group;

    /// <summary>The grade that opens the next level.</summary>
    [ExcelKey("open_result_grade")] public int open_result_grade;

    /// <summary>The limits on consumables that hold in its round.</summary>
    [ExcelKey("spendItem")] public int spendItem;
}
