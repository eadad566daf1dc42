using System.Text.Json.Nodes;
using static Plumefrolic.WebPacketProtocolClient;

namespace Plumefrolic;

/// <content>Clubs: searches, rankings and profiles. A refusal is an answer with an error code.</content>
public sealed partial class WebManager
{
    const string AllCountries = "GLOBAL";

    /// <summary>Sends a change that the player wants to make. A refusal is explained in a message.</summary>
    void ChangeClub(string path, Action<JsonNode?> updateData, Action? onAnswered, JsonNode body) => SendRequest(path, answer =>
    {
        if (FindErrorCode(answer) is { } errorCode)
            UIWindowManager.Instance?.ShowMessagePopup(CNetwork.Make_PacketErrorMessage((ushort)errorCode));
        UpdateBefore(updateData, onAnswered)(answer);
    }, _ => onAnswered?.Invoke(), body);

    /// <summary>Requests information in the background: nothing waits for the answer. A failure is shown in a message.</summary>
    void RequestClubs(string path, Action<JsonNode?> updateData, Action? onAnswered, JsonNode? body = null) =>
        ADDPackectProcess(new WebPacketProtocolClient(path)
        {
            postJsonData = body, bErrSkip = true, bUIloadingHide = true,
            onAnsCallback = UpdateBefore(updateData, onAnswered), onErrCallback = _ => onAnswered?.Invoke(),
        });

    /// <summary>
    /// Passes the answer to the manager first, so that the screen's callback finds the new data. A refusal is passed as null.
    /// </summary>
    static DelegateAnsPacket UpdateBefore(Action<JsonNode?> updateData, Action? onAnswered) => answer =>
    {
        updateData(FindErrorCode(answer) is null ? answer : null);
        onAnswered?.Invoke();
    };

    /// <summary>The club of any player.</summary>
    public void GAME_REQ_CLUB_INFO(long vexaKey, string teamName, DelegateAnsPacket ansCallback, DelegateErrPacket? errCallback = null) =>
        SendRequest(Path("getClubInfo", teamName, vexaKey), ansCallback, errCallback);

    /// <summary>The same, in the background and without messages about failures.</summary>
    public void GAME_REQ_CLUB_TARGET_INFO(long vexaKey, string teamName, Action<JsonNode?> updateData) =>
        RequestInBackground(Path("getClubInfo", teamName, vexaKey), null,
            answer => updateData(FindErrorCode(answer) is null ? answer : null));

    public void GAME_REQ_GET_CLUB_INFO(long uniqueId, Action? onAnswered = null) =>
        RequestClubs(Path("getClubInfo", uniqueId), Clans.OnWebAnsGetClanInfo, onAnswered);

    /// <param name="onFailed">Called if it is unknown whether there is such a club.</param>
    public void GAME_REQ_SEARCH_CLUB_NAME(string clubName, Action onAnswered, Action? onFailed = null)
    {
        DelegateAnsPacket updateData = UpdateBefore(Clans.OnWebAnsSearchClanName, onAnswered);
        if (clubName.Trim('.') == "") updateData(null); // dots would change the request's path, and no club has such a name
        else SendRequest(Path("searchClubName", clubName), updateData, _ => onFailed?.Invoke());
    }

    /// <param name="nationalCode">Empty for players of no country.</param>
    public void GAME_REQ_RECOMMEND_CLUB(string nationalCode, int userScore, Action onAnswered) =>
        SendRequest(Path("recommendClub", GetCountryOrAll(nationalCode), userScore), UpdateBefore(Clans.OnWebAnsRecommendClan, onAnswered),
            _ => onAnswered());

    static string GetCountryOrAll(string nationalCode) => nationalCode == "" ? AllCountries : nationalCode.ToUpperInvariant();

    public void GAME_REQ_CLUB_RANK() => RequestClubRanking(AllCountries);

    public void GAME_REQ_CLUB_LOCAL_RANK(string nationalCode) => RequestClubRanking(GetCountryOrHome(nationalCode));

    void RequestClubRanking(string country)
    {
        bool isGlobal = country == AllCountries;
        RequestClubs(
            Path("clubRank", country, Today.Year, Today.Month, SeasonCycle == eMATCH_SEASON_CYCLE.DAY ? Today.Day : 0, RankingLength),
            ranking => Clans.OnWebAnsClanRank(ranking, isGlobal), null);
    }

    public void GAME_REQ_CHANGE_CLUB_INTRODUCTION(long uniqueId, string introduction, Action? onAnswered = null) =>
        ChangeClub("changeClubIntroduction/", Clans.OnWebAnsChangeClanIntroduction, onAnswered,
            CreateSignedBody(uniqueId, ("introduction", introduction)));

    public void GAME_REQ_CHANGE_CLUB_MARK(long uniqueId, int insideMark, int outsideMark, Action? onAnswered = null) =>
        ChangeClub("changeClubMark/", Clans.OnWebAnsChangeClanMark, onAnswered,
            CreateSignedBody(uniqueId, ("insideMark", insideMark), ("outsideMark", outsideMark)));

    /// <summary>Sends the text with which the player applies for membership.</summary>
    public void GAME_REQ_SET_JOIN_MEMBER_INTRODUCTION(long uniqueId, string introduction) =>
        ChangeClub("setJoinMemberIntroduction/", static _ => { }, null, CreateSignedBody(uniqueId, ("introduction", introduction)));

    /// <summary>The security key proves that the request comes from the player who is logged in.</summary>
    static JsonObject CreateSignedBody(long club, params ReadOnlySpan<(string Name, JsonNode Value)> fields)
    {
        var body = new JsonObject { ["clubUniqueId"] = $"{club}", ["vexakey"] = $"{Login.playerID}", ["securityKey"] = Login.securityKey };
        foreach ((string name, JsonNode value) in fields) body[name] = value;
        return body;
    }

    public void GAME_REQ_GET_JOIN_MEMBER_INTRODUCTION(long uniqueId) =>
        RequestClubs(Path("getJoinMemberIntroduction", uniqueId), Clans.OnWebAnsGetJoinMemberIntroduction, null,
            CreateSignedBody(uniqueId));
}
