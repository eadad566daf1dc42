namespace Plumefrolic;

/// <summary>A conversation of two or three lines at a certain moment of a league, a fair or the weekly challenge.</summary>
public sealed class InGameTalkTable
{
    [ExcelKey("MAIN_MODE")] public eINGAMETALK_MAIN main_mode;

    /// <summary>For leagues: the regular season or the finals.</summary>
    [ExcelKey("MODE")] public eINGAMETALK_MODE mode;

    /// <summary>The fair, or the league's division.</summary>
    [ExcelKey("MODE_SUB")] public int mode_sub;

    [ExcelKey("CATEGORY")] public eINGAMETALK_CATEGORY category;

    /// <summary>The stage, or the league's game.</summary>
    [ExcelKey("SUB_CATEGORY")] public int sub_category;

    [ExcelKey("HOLE")] public int hole;
    [ExcelKey("SHOT")] public int shot;

    /// <summary>The scene and its page.</summary>
    [ExcelKey("ANN_SHEET")] public string ann_value = "";
    [ExcelKey("ANN_INDEX")] public int ann_index;

    /// <summary>Whether each player sees it only once.</summary>
    [ExcelKey("SAVE")] public bool save;
    [ExcelKey("ACTIVE")] public bool active;

    /// <summary>The key under which the device remembers who has seen it.</summary>
    public string GetKey() => $"{main_mode}{mode}{mode_sub}{category}{sub_category}{hole}{shot}";
}
