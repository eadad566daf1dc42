/*
 * Holds the timetable's settings as plain fields and hands the season's start, cycle and phase
 * lengths on as one TeamMatchTimes, which TeamMatchManager asks about the current season.
 */
namespace Plumefrolic;

/// <summary>The seasons' timetable, in hours.</summary>
public sealed class TeamMatchSchedule
{
    [ExcelKey("SEASON_START")] public string str_season_start = "";
    [ExcelKey("SEASON_CYCLE")] public int season_cycle;
    [ExcelKey("OPEN_SEASON_READY")] public int open_season_ready;
    [ExcelKey("OPEN_SEASON")] public int open_season;
    [ExcelKey("OPEN_SEASON_FINISH")] public int open_season_finish;
    [ExcelKey("POST_SEASON")] public int post_season;
    [ExcelKey("POST_SEASON_MEMBER_SET_END")] public int post_season_member_set_end;
    [ExcelKey("POST_SEASON_SUPPORT_OPEN")] public int post_season_support_open;
    [ExcelKey("POST_SEASON_GAME_START")] public int post_season_game_start;
    [ExcelKey("POST_SEASON_GAME_CYCLE")] public int post_season_game_cycle;
    [ExcelKey("POST_AWARD_START")] public int post_award_start;
    [ExcelKey("SHOP_RESET")] public int shop_reset;

    /// <summary>
    /// Parsed anew on each read; a blank text skips the parser and gives the earliest date.
    /// </summary>
    public DateTime season_start => str_season_start == "" ? DateTime.MinValue : TimeManager.SetTime(str_season_start);

    /// <summary>
    /// Copies the current values, so later changes to the fields don't reach it. The four numbers
    /// are all ints: swapped ones would still compile.
    /// </summary>
    public TeamMatchTimes Times => new(season_start, season_cycle, open_season_ready, open_season, open_season_finish);
}
