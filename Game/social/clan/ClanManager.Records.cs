using System.Text.Json.Nodes;

namespace Q4;

/// <content>Converts the data about clans from the game server and the web server.</content>
public sealed partial class ClanManager
{
    public ClanModel? ConvertClanInfo(long uniqueId, int score, CLUB_MAIN_INFO? info) =>
        uniqueId == 0 || info is null ? null : clans[uniqueId] = ClanModel.FromServer(uniqueId, score, info);

    /// <param name="insertMap">Whether to remember the clan.</param>
    /// <returns>Null if the answer contains no clan.</returns>
    public ClanModel? ConvertClanInfo(JsonNode? json, bool insertMap)
    {
        ClanModel? clan = ClanModel.FromServer(json, MaxMemberCount);
        if (clan is not null && insertMap) clans[clan.uniqueId] = clan;
        return clan;
    }

    /// <summary>Converts a member. If it is the player, the player's own post is updated, too.</summary>
    public ClanMemberModel? ConvertClanMemberInfo(CLUB_MEMBER? member)
    {
        ClanMemberModel? model = ClanMemberModel.FromServer(member);
        if (model?.vexaKey != MyKey) return model;
        (MyClanPosition, MyClanScore) = (model.position, model.score);
        if (model.periodID == 0) model.periodID = GetMyClanMemberModel(MyKey)?.periodID ?? 0; // only the missions contain it
        return model;
    }

    public List<ClanMemberModel>? ConvertClanMemberList(long uniqueId, List<CLUB_MEMBER>? list) =>
        list is null ? null : members[uniqueId] = [.. list.Select(ConvertClanMemberInfo).OfType<ClanMemberModel>()];
}
