namespace Plumefrolic.Server;

/// <summary>
/// The schedule of clan wars. A season consists of consecutive wars, each with phases for matching, playing, calculating and resting.
/// </summary>
static class WarSchedule
{
    static readonly TableRow ControlRow = TableRow.Read("CLUB_WAR_CONTROL_TABLE")[0], GameRow = TableRow.Read("CLUB_WAR_GAME_TABLE")[0];

    static readonly DateTime FirstSeasonStart = ControlRow.Date("START_TIME");

    static readonly TimeSpan[] SeasonPhaseDurations =
        [.. Array.ConvertAll(["SEASON_READY_PERIOD", "SEASON_OPEN_PERIOD", "SEASON_CLEANING_PERIOD", "SEASON_BREAK_PERIOD"],
            static phase => TimeSpan.FromHours(ControlRow.Int(phase)))];

    static readonly TimeSpan[] GamePhaseDurations =
        [.. Array.ConvertAll(["MATCHING_TIME", "PLAY_TIME", "CLEANING_TIME", "BREAK_TIME"],
            static phase => TimeSpan.FromMinutes(GameRow.Int(phase)))];

    static readonly TimeSpan SeasonDuration = SeasonPhaseDurations.Aggregate(static (sum, phase) => sum + phase);

    static readonly TimeSpan GameDuration = GamePhaseDurations.Aggregate(static (sum, phase) => sum + phase);

    public static readonly int GamesPerSeason = (int)(SeasonPhaseDurations[1] / GameDuration);

    /// <param name="Next">The start of the next phase.</param>
    public readonly record struct Status(int Season, eCLUB_WAR_SEASON_PERIOD SeasonPhase, int Game, eCLUB_WAR_GAME_PERIOD GamePhase,
        DateTime Next)
    {
        public CLUB_WAR_SEASON Info => GetInfo(Season + 1);

        /// <summary>The last season in which no more rounds can be played, from 1; 0 if there has been none.</summary>
        public int LastFinishedSeason => SeasonPhase > eCLUB_WAR_SEASON_PERIOD.OPEN ? Season + 1 : Season;
    }

    /// <param name="season">From 1.</param>
    public static CLUB_WAR_SEASON GetInfo(int season) => new() { season = season, seq = 1 };

    public static Status At(DateTime now)
    {
        if (now < FirstSeasonStart) return new Status(0, eCLUB_WAR_SEASON_PERIOD.NONE, 0, eCLUB_WAR_GAME_PERIOD.NONE, FirstSeasonStart);
        int season = (int)((now - FirstSeasonStart) / SeasonDuration);
        (int phase, DateTime next) = FindPhase(SeasonPhaseDurations, FirstSeasonStart + season * SeasonDuration, now);
        if (phase != 1) return new Status(season, (eCLUB_WAR_SEASON_PERIOD)(phase + 1), 0, eCLUB_WAR_GAME_PERIOD.NONE, next);
        // there is no rest after the last war
        if (now >= GetResultTime(GetLastGame(season + 1)))
            return new Status(season, eCLUB_WAR_SEASON_PERIOD.OPEN, 0, eCLUB_WAR_GAME_PERIOD.NONE, next);
        int game = season * GamesPerSeason + (int)((now - GetStart(season * GamesPerSeason)) / GameDuration);
        (int gamePhase, next) = FindPhase(GamePhaseDurations, GetStart(game), now);
        return new Status(season, eCLUB_WAR_SEASON_PERIOD.OPEN, game + 1, (eCLUB_WAR_GAME_PERIOD)(gamePhase + 1), next);
    }

    static (int Phase, DateTime End) FindPhase(TimeSpan[] durations, DateTime start, DateTime now)
    {
        int phase = 0;
        DateTime end = start + durations[0];
        while (end <= now) end += durations[++phase];
        return (phase, end);
    }

    /// <param name="game">From 0.</param>
    static DateTime GetStart(int game) =>
        FirstSeasonStart + game / GamesPerSeason * SeasonDuration + SeasonPhaseDurations[0] + game % GamesPerSeason * GameDuration;

    /// <summary>The period in which the stages of a war can be played.</summary>
    public static (DateTime From, DateTime Until) GetPlayTime(int game) =>
        GetStart(game - 1) + GamePhaseDurations[0] is var from ? (from, from + GamePhaseDurations[1]) : default;

    /// <summary>The season of a war, both counted from 1.</summary>
    public static int GetSeason(int game) => (game - 1) / GamesPerSeason + 1;

    public static int GetFirstGame(int season) => (season - 1) * GamesPerSeason + 1;

    public static int GetLastGame(int season) => season * GamesPerSeason;

    /// <summary>The end of the season's wars.</summary>
    public static DateTime GetEnd(int season) =>
        FirstSeasonStart + (season - 1) * SeasonDuration + SeasonPhaseDurations[0] + SeasonPhaseDurations[1];

    /// <summary>The time at which all rounds of a war have ended. Rounds that started in time still count.</summary>
    public static DateTime GetResultTime(int game) => GetPlayTime(game).Until + GamePhaseDurations[2];

    /// <summary>The last war for which no more rounds are expected; 0 if there has been none.</summary>
    public static int LastFinishedGame(DateTime now)
    {
        int game = Math.Max((int)((now - FirstSeasonStart) / SeasonDuration) * GamesPerSeason + GamesPerSeason, 0);
        while (game > 0 && GetResultTime(game) > now) game--;
        return game;
    }
}
