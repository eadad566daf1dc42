namespace Q4;

/// <summary>When a piece of news is shown, for how long, and who talks about it.</summary>
public sealed class NewsfeedRule
{
    [ExcelKey("ID")] public eNEWS_CATEGORY id;
    [ExcelKey("NEWS_TYPE")] public eNEWS_TYPE type;
    [ExcelKey("INDEX")] public int index;

    /// <summary>Of a hundred draws, how many bring this advertisement.</summary>
    [ExcelKey("RATE")] public int rate;

    /// <summary>A talk before and one after the reporter; 0 for none.</summary>
    [ExcelKey("DRAMA_BEFORE")] public int drama_before;
    [ExcelKey("DRAMA_AFTER")] public int drama_after;

    /// <summary>After this many rounds of the league nobody wants to read it any more.</summary>
    [ExcelKey("VIEW_COUNT")] public int view_count;
    [ExcelKey("CATEGORY_TYPE")] public eNEWS_CATEGORY_TYPE category_type;
}
