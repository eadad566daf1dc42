namespace Plumefrolic.Server;

/// <summary>A season of missions. The pages of the table are used in turn.</summary>
readonly record struct Season(short Page, DateTime Start, DateTime End)
{
    static readonly TableRow? RuleRow = TableRow.Read("SEASON_GAME_MISSION_RULE_TABLE").LastOrDefault();

    public static int PageCount => Math.Max(RuleRow?.Int("SEASON_MAX") ?? 0, 1);

    /// <summary>Null if there are no seasons.</summary>
    public static Season? At(DateTime now)
    {
        if (RuleRow is null || RuleRow.Int("USE") == 0) return null;
        DateTime first = RuleRow.Date("SEASON_START");
        var length = TimeSpan.FromDays(Math.Max(RuleRow.Int("SEASON_CYCLE"), 1));
        int number = (int)Math.Floor((now - first) / length);
        return number < 0 ? null : new Season((short)(number % PageCount + 1), first + number * length, first + (number + 1) * length);
    }
}
