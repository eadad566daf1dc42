namespace Plumefrolic.Server;

/// <summary>
/// The schedule of clan wars. A season consists of consecutive wars, each with phases for matching, playing, calculating and resting.
/// </summary>
static class WarSchedule
{
    static readonly TableRow Control = TableRow.Read("CLUB_WAR_CONTROL_TABLE")[0], Rule = TableRow.Read("CLUB_WAR_GAME_TABLE")[0];

    static readonly DateTime First = Control.Date("START_TIME");

    static readonly TimeSpan[] SeasonPhaseDurations =
        [.. Array.ConvertAll(["SEASON_READY_PERIOD", "SEASON_OPEN_PERIOD", "SEASON_CLEANING_PERIOD", "SEASON_BREAK_PERIOD"],
        static part => TimeSpan.FromHours(Control.Int(part)))];

    static readonly TimeSpan[] GamePhaseDurations =
        [.. Array.ConvertAll(["MATCHING_TIME", "PLAY_TIME", "CLEANING_TIME", "BREAK_TIME"],
            static part => TimeSpan.FromMinutes(Rule.Int(part)))];

    static readonly TimeSpan Season = SeasonPhaseDurations.Aggregate(static (sum, part) => sum + part);

    static readonly TimeSpan Game = GamePhaseDurations.Aggregate(static (sum, part) => sum + part);

    public static readonly int GamesPerSeason = (int)(SeasonPhaseDurations[1] / Game);

    /// <param name="Next">The start of the next phase.</param>
    public readonly record struct Moment(int Season, eCLUB_WAR_SEASON_PERIOD SeasonPhase, int Game, eCLUB_WAR_GAME_PERIOD GamePhase,
        DateTime Next)
    {
        public CLUB_WAR_SEASON Info => InfoOf(Season + 1);

        /// <summary>The last season in which no more rounds can be played, from 1; 0 if there has been none.</summary>
        public int LastFinishedSeason => SeasonPhase > eCLUB_WAR_SEASON_PERIOD.OPEN ? Season + 1 : Season;
    }

    /// <param name="season">From 1.</param>
    public static CLUB_WAR_SEASON InfoOf(int season) => new() { season = season, seq = 1 };

    public static Moment At(DateTime now)
    {
        if (now < First) return new Moment(0, eCLUB_WAR_SEASON_PERIOD.NONE, 0, eCLUB_WAR_GAME_PERIOD.NONE, First);
        int season = (int)((now - First) / Season);
        (int part, DateTime next) = Find(SeasonPhaseDurations, First + season * Season, now);
        if (part != 1) return new Moment(season, (eCLUB_WAR_SEASON_PERIOD)(part + 1), 0, eCLUB_WAR_GAME_PERIOD.NONE, next);
        // there is no rest after the last war
        if (now >= ResultTimeOf(LastGameOf(season + 1)))
            return new Moment(season, eCLUB_WAR_SEASON_PERIOD.OPEN, 0, eCLUB_WAR_GAME_PERIOD.NONE, next);
        int game = season * GamesPerSeason + (int)((now - BeginOf(season * GamesPerSeason)) / Game);
        (int gamePart, next) = Find(GamePhaseDurations, BeginOf(game), now);
        return new Moment(season, eCLUB_WAR_SEASON_PERIOD.OPEN, game + 1, (eCLUB_WAR_GAME_PERIOD)(gamePart + 1), next);
    }

    static (int Part, DateTime End) Find(TimeSpan[] parts, DateTime start, DateTime now)
    {
        int part = 0;
        DateTime end = start + parts[0];
        while (end <= now) end += parts[++part];
        return (part, end);
    }

    /// <param name="game">From 0.</param>
    static DateTime BeginOf(int game) => First + game / GamesPerSeason * Season + SeasonPhaseDurations[0] + game % GamesPerSeason * Game;

    /// <summary>The period in which the stages of a war can be played.</summary>
    public static (DateTime From, DateTime Until) PlayTimeOf(int game) =>
        BeginOf(game - 1) + GamePhaseDurations[0] is var from ? (from, from + GamePhaseDurations[1]) : default;

    /// <summary>The season of a war, both counted from 1.</summary>
    public static int SeasonOf(int game) => (game - 1) / GamesPerSeason + 1;

    public static int FirstGameOf(int season) => (season - 1) * GamesPerSeason + 1;

    public static int LastGameOf(int season) => season * GamesPerSeason;

    /// <summary>The end of the season's wars.</summary>
    public static DateTime EndOf(int season) => First + (season - 1) * Season + SeasonPhaseDurations[0] + SeasonPhaseDurations[1];

    /// <summary>The time at which all rounds of a war have ended. Rounds that started in time still count.</summary>
    public static DateTime ResultTimeOf(int game) => PlayTimeOf(game).Until + GamePhaseDurations[2];

    /// <summary>The last war for which no more rounds are expected; 0 if there has been none.</summary>
    public static int LastFinishedGame(DateTime now)
    {
        int game = Math.Max((int)((now - First) / Season) * GamesPerSeason + GamesPerSeason, 0);
        while (game > 0 && ResultTimeOf(game) > now) game--;
        return game;
    }
}
