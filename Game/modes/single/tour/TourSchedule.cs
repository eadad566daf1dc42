namespace Q4;

/// <summary>The days on which a kind of tour is open.</summary>
public sealed class TourSchedule
{
    [ExcelKey("PLAY_MODE")] public eMENU_MODE menuMode;
    [ExcelKey("OPEN_DATE")] public string openTimeText = "";

    /// <summary>The last day, which still counts.</summary>
    [ExcelKey("CLOSE_DATE")] public string closeTimeText = "";

    public DateTime openTime { get; private set; }

    public DateTime closeTime { get; private set; }

    /// <summary>A row without a menu has no dates.</summary>
    internal void Prepare()
    {
        if (menuMode == eMENU_MODE.DEFAULT) return;
        openTime = TimeManager.SetTime(openTimeText);
        closeTime = TimeManager.SetTime(closeTimeText).AddDays(1);
    }
}
