namespace Plumefrolic;

/// <summary>The rules for matches of a grade.</summary>
public sealed class MatchGradeData
{
    [ExcelKey("GRADE")] public eMATCH_GRADE grade;

    /// <summary>How many golfers each side brings.</summary>
    [ExcelKey("NEED_CHARACTER")] public int needCharacter = 1;

    [ExcelKey("MIN_LP")] public int minLP;
    [ExcelKey("MAX_LP")] public int maxLP;

    /// <summary>From master on, the grade depends on the place: the worst and the best place of the grade.</summary>
    [ExcelKey("MIN_RANK")] public int minRank;
    [ExcelKey("MAX_RANK")] public int maxRank;

    [ExcelKey("NUMBER_ON")] public bool isShowRanking;
    [ExcelKey("SPEND_LIMIT")] public byte spendCountLimitIndex;

    /// <summary>The number of holes under par that fill a row of flags, and the number of keys for each of them.</summary>
    [ExcelKey("CUPIN_FLAG")] public int cupInFlag = 1;

    /// <summary>The bonus that a match gives for the grade.</summary>
    [ExcelKey("BIRD_POINT")] public int birdPoint;

    /// <summary>How far an opponent's points may be from the player's at first. The server widens that.</summary>
    [ExcelKey("BASIC_SEARCH_LP")] public int basic_search_lp;

    /// <summary>Seconds to search for a real player.</summary>
    [ExcelKey("BASIC_SEARCH_SEC")] public int basic_search_sec;

    /// <summary>Seconds to search for a recorded opponent.</summary>
    [ExcelKey("AI_MATCH_TIME")] public int ai_search_sec;

    /// <summary>The number of defeats in a row after which an easier match follows; 0 for never.</summary>
    [ExcelKey("AI_LOSING_STREAK")] public int ai_losing_streak;

    /// <summary>The row with the scores of the easier opponent.</summary>
    [ExcelKey("AI_LOSING_BASE_SCORE")] public int ai_losing_base_score;
}
