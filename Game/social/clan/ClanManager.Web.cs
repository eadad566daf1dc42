using System.Text.Json.Nodes;

namespace Q4;

/// <content>Requests to the web server: searching for clans, their ranking, and how a clan presents itself.</content>
public sealed partial class ClanManager
{
    static readonly TimeSpan Noon = TimeSpan.FromHours(12), ClockTolerance = TimeSpan.FromMinutes(2);

    /// <summary>Null until it was requested, like the other lists.</summary>
    public List<ClanModel>? RecommendList { get; private set; }

    public List<ClanModel>? GlobalRankingList { get; private set; }

    public List<ClanModel>? NationalRankingList { get; private set; }

    /// <summary>The clan with the name last searched for.</summary>
    public ClanModel? SearchClanInfo { get => field?.uniqueId == exceptTargetClanId ? null : field; private set; }

    /// <summary>The time in this month until which the ranking is closed.</summary>
    public static DateTime SeasonRankTime
    {
        get
        {
            DateTime now = ServerClock.GetCurrentTime() + ClockTolerance;
            return CalendarDays.FirstDayOfMonth(now) + Noon;
        }
    }

    public void OnClearCache() => (RecommendList, SearchClanInfo) = (null, null);

    void ClearLists()
    {
        OnClearCache();
        GlobalRankingList = NationalRankingList = null;
    }

    List<ClanModel>? ConvertClans(JsonNode? json) =>
        json is JsonArray list ? [.. list.Select(clan => ConvertClanInfo(clan, insertMap: true)).OfType<ClanModel>()] : null;

    public void OnWebAnsRecommendClan(JsonNode? json)
    {
        RecommendList = ConvertClans(json) ?? [];
        RecommendList.RemoveAll(clan => clan.uniqueId == exceptTargetClanId);
    }

    public void OnWebAnsClanRank(JsonNode? json, bool isGlobal)
    {
        List<ClanModel>? ranking = ConvertClans(json);
        for (int i = 0; i < ranking?.Count; i++)
            ranking[i].rank = i > 0 && ranking[i].score == ranking[i - 1].score ? ranking[i - 1].rank : i + 1;
        if (isGlobal) GlobalRankingList = ranking;
        else NationalRankingList = ranking;
        Changes.Mark();
    }

    public void OnWebAnsSearchClanName(JsonNode? json)
    {
        exceptTargetClanId = 0;
        SearchClanInfo = ConvertClanInfo(json, insertMap: true);
    }

    public void OnWebAnsGetClanInfo(JsonNode? json) => ConvertClanInfo(json, insertMap: true);

    public void OnWebAnsChangeClanIntroduction(JsonNode? json)
    {
        if (ConvertClanInfo(json, insertMap: false) is not { } newData || GetClan(newData.uniqueId) is not { } clan) return;
        clan.introduction = newData.introduction;
        SendClanNotice(eNOTICE_TYPE.CHANGE_DESC, 0);
    }

    public void OnWebAnsChangeClanMark(JsonNode? json)
    {
        if (ConvertClanInfo(json, insertMap: false) is not { } newData || GetClan(newData.uniqueId) is not { } clan) return;
        (clan.insideMarkId, clan.outsideMarkId) = (newData.insideMarkId, newData.outsideMarkId);
        MarkMembershipChanged(); // the ranking shows it, too
    }

    /// <summary>
    /// Takes over the applicants' messages. Those without one are requested again, because they may still write something.
    /// </summary>
    public void OnWebAnsGetJoinMemberIntroduction(JsonNode? json)
    {
        JoinIntroductionMap.Clear();
        foreach (JsonNode? applicant in json as JsonArray ?? [])
        {
            if (applicant is not JsonObject || ClanModel.ReadNumber(applicant["vexakey"]) is not (not 0 and var key)) continue;
            if (ClanModel.ReadText(applicant["introduction"]) is { Length: > 0 } introduction) JoinIntroductionMap[key] = introduction;
        }
        Changes.Mark();
    }
}
