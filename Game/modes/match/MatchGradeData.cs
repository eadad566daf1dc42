namespace Plumefrolic;

/// <summary>What holds in the matches of a grade.</summary>
public sealed class MatchGradeData
{
    [ExcelKey("GRADE")] public eMATCH_GRADE grade;

    /// <summary>How many golfers each side brings.</summary>
    [ExcelKey("NEED_CHARACTER")] public int needCharacter = 1;

    [ExcelKey("MIN_LP")] public int minLP;
    [ExcelKey("MAX_LP")] public int maxLP;

    /// <summary>From master on places decide: the worst one of the grade, and the best.</summary>
    [ExcelKey("MIN_RANK")] public int minRank;
    [ExcelKey("MAX_RANK")] public int maxRank;

    [ExcelKey("NUMBER_ON")] public bool isShowRanking;
    [ExcelKey("SPEND_LIMIT")] public byte spendCountLimitIndex;

    /// <summary>How many flags from cups bring a box.</summary>
    [ExcelKey("CUPIN_FLAG")] public int cupInFlag = 1;

    /// <summary>What a match brings for its grade.</summary>
    [ExcelKey("BIRD_POINT")] public int birdPoint;

    /// <summary>How far an opponent's points may be from the player's at first. The server widens that.</summary>
    [ExcelKey("BASIC_SEARCH_LP")] public int basic_search_lp;

    /// <summary>Seconds in which people are looked for.</summary>
    [ExcelKey("BASIC_SEARCH_SEC")] public int basic_search_sec;

    /// <summary>Seconds in which a recorded opponent must be found.</summary>
    [ExcelKey("AI_MATCH_TIME")] public int ai_search_sec;

    /// <summary>After so many lost matches in a row comes an easier one; 0 for never.</summary>
    [ExcelKey("AI_LOSING_STREAK")] public int ai_losing_streak;

    /// <summary>The row of scores that its opponent makes.</summary>
    [ExcelKey("AI_LOSING_BASE_SCORE")] public int ai_losing_base_score;
}
