using System.Text.Json.Nodes;
using static Plumefrolic.WebPacketProtocolClient;

namespace Plumefrolic;

/// <content>Ranked matches: the rankings and the player's statistics. The answers go to <see cref="MatchModeManager"/>.</content>
public sealed partial class WebManager
{
    const int RankingLength = 100;
    const int WeekLength = 7;

    static DateTime Today => ServerClock.GetCurrentTime();

    static eMATCH_SEASON_CYCLE SeasonCycle => Matches.mDefaultMatchRule.season_cycle;

    /// <summary>Seasons are named by a day; those of a month by its day 0.</summary>
    static string GetSeasonPath(DateTime date) =>
        Path(date.Year, date.Month, SeasonCycle is eMATCH_SEASON_CYCLE.DAY or eMATCH_SEASON_CYCLE.WEEK ? date.Day : 0);

    static DateTime SeasonStart => SeasonCycle == eMATCH_SEASON_CYCLE.WEEK ? Matches.GetSeasonStartTime() : Today;

    static DateTime PreviousSeasonStart => SeasonCycle switch
    {
        eMATCH_SEASON_CYCLE.DAY => Today.AddDays(-1),
        eMATCH_SEASON_CYCLE.WEEK => SeasonStart.AddDays(-WeekLength),
        eMATCH_SEASON_CYCLE.MONTH => Today.AddMonths(-1),
        _ => Today,
    };

    public void GAME_REQ_MATCH_RANK(Action onDone) => RequestRanking(eMATCH_RAKING_TYPE.GLOBAL, "GLOBAL", SeasonStart, onDone);

    /// <summary>Players without a country are ranked in that of the server.</summary>
    static string GetCountryOrHome(string nationalCode) => nationalCode == "" ? "HOME" : nationalCode.ToUpperInvariant();

    public void GAME_REQ_MATCH_LOCAL_RANK(Action onDone) =>
        RequestRanking(eMATCH_RAKING_TYPE.LOCAL, GetCountryOrHome(Login.nationalCode), SeasonStart, onDone);

    public void GAME_REQ_MATCH_PRESEASON_RANK(Action onDone) =>
        RequestRanking(eMATCH_RAKING_TYPE.PRESEASON, "GLOBAL", PreviousSeasonStart, onDone);

    void RequestRanking(eMATCH_RAKING_TYPE type, string country, DateTime season, Action onDone) =>
        SendRequest($"matchRank/{Path(country)}/{GetSeasonPath(season)}/{RankingLength}", answer =>
        {
            Matches.SetRanking(type, answer as JsonArray);
            onDone();
        });

    /// <summary>Past seasons are only available if seasons are weekly; otherwise, the request is always for the running one.</summary>
    public void GAME_REQ_MATCH_RECORD(eMATCH_RECORD_SEAOSN season, Action onDone)
    {
        int weeksBack = SeasonCycle == eMATCH_SEASON_CYCLE.WEEK ? eMATCH_RECORD_SEAOSN.CUR - season : 0;
        SendRequest($"matchRecord/{GetSeasonPath(SeasonStart.AddDays(-WeekLength * weeksBack))}/{Path(Login.playerID, Login.teamName)}",
            answer =>
        {
            Matches.SetMatchRecord(season, answer);
            onDone();
        });
    }

    /// <summary>Requests the players who led when their season ended.</summary>
    public void GAME_REQ_MATCH_PLUMEFROLIC_RANK(DelegateAnsPacket callback) => SendRequest("matchRank/generation", callback);

    /// <param name="isMyRank">Whether the request is for this player rather than the opponent.</param>
    public void GAME_REQ_USER_MATCH_RANK(string teamName, long uid, bool isMyRank, Action onDone) =>
        GAME_REQ_FRIEND_MATCH_RANK(teamName, uid, answer =>
        {
            Matches.SetUserRank(isMyRank, answer);
            onDone();
        });

    public void GAME_REQ_FRIEND_MATCH_RANK(string teamName, long uid, DelegateAnsPacket callback) =>
        ADDPackectProcess(new WebPacketProtocolClient(Path("userMatchRank", teamName, uid, $"{SeasonCycle}".ToLowerInvariant()))
        {
            bShowErrWnd = false, onAnsCallback = callback,
        });

    /// <summary>Requests the grades of some players in the background.</summary>
    public void GAME_REQ_FRIEND_RANK(IEnumerable<long> friends, DelegateAnsPacket callback) =>
        ADDPackectProcess(new WebPacketProtocolClient("GetMatchGrade")
        {
            bShowErrWnd = false, bErrSkip = true, bUIloadingHide = true, onAnsCallback = callback,
            postJsonData = new JsonObject { ["vexaKey"] = ToJsonArray(friends) },
        });
}
