namespace Plumefrolic.Server;

/// <summary>A season of missions. The pages of the table are used in turn.</summary>
readonly record struct Season(short Page, DateTime Start, DateTime End)
{
    static readonly TableRow? Rule = TableRow.Read("SEASON_GAME_MISSION_RULE_TABLE").LastOrDefault();

    public static int Pages => Math.Max(Rule?.Int("SEASON_MAX") ?? 0, 1);

    /// <summary>Null if there are no seasons.</summary>
    public static Season? At(DateTime now)
    {
        if (Rule is null || Rule.Int("USE") == 0) return null;
        DateTime first = Rule.Date("SEASON_START");
        var length = TimeSpan.FromDays(Math.Max(Rule.Int("SEASON_CYCLE"), 1));
        int number = (int)Math.Floor((now - first) / length);
        return number < 0 ? null : new Season((short)(number % Pages + 1), first + number * length, first + (number + 1) * length);
    }
}
