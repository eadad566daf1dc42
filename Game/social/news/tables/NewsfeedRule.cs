namespace Q4;

/// <summary>When and for how long a piece of news is shown, and the conversations about it.</summary>
public sealed class NewsfeedRule
{
    [ExcelKey("ID")] public eNEWS_CATEGORY id;
    [ExcelKey("NEWS_TYPE")] public eNEWS_TYPE type;
    [ExcelKey("INDEX")] public int index;

    /// <summary>The probability of this advertisement, in percent.</summary>
    [ExcelKey("RATE")] public int rate;

    /// <summary>The conversations before and after the report; 0 for none.</summary>
    [ExcelKey("DRAMA_BEFORE")] public int drama_before;
    [ExcelKey("DRAMA_AFTER")] public int drama_after;

    /// <summary>The number of league rounds after which it disappears.</summary>
    [ExcelKey("VIEW_COUNT")] public int view_count;
    [ExcelKey("CATEGORY_TYPE")] public eNEWS_CATEGORY_TYPE category_type;
}
