namespace Plumefrolic;

/// <summary>How points are won and lost, and how much the points of possible opponents may differ from the player's.</summary>
public sealed class TeamMatchLP
{
    [ExcelKey("ELO_WIN_FACTOR")] public float elo_win_factor;
    [ExcelKey("ELO_DRAW_FACTOR")] public float elo_draw_factor;
    [ExcelKey("ELO_LOSE_FACTOR")] public float elo_lose_factor;
    [ExcelKey("LP_POINT_MIN")] public int min;
    [ExcelKey("LP_LIST_SECTION1_MIN")] public int lp_list_section1_min;
    [ExcelKey("LP_LIST_SECTION1_MAX")] public int lp_list_section1_max;
    [ExcelKey("LP_LIST_SECTION2_MIN")] public int lp_list_section2_min;
    [ExcelKey("LP_LIST_SECTION2_MAX")] public int lp_list_section2_max;
    [ExcelKey("LP_LIST_SECTION3_MIN")] public int lp_list_section3_min;
    [ExcelKey("LP_LIST_SECTION3_MAX")] public int lp_list_section3_max;
}
