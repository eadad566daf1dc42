using System.Text.Json.Nodes;

namespace Plumefrolic;

/// <summary>Reads other teams from the web server's answers.</summary>
static class TeamMatchOpponents
{
    static readonly string[] Decks = ["par5", "par4", "par3"];

    /// <summary>The strongest team first. Missing values keep their defaults.</summary>
    public static List<TeamMatchUserInfo> ProcessUserList(JsonNode? answer) => answer is not JsonArray teams ? []
        : [.. teams.OfType<JsonObject>().Select(Read).OrderByDescending(static team => team.ladderPoint)];

    static TeamMatchUserInfo Read(JsonObject told)
    {
        var defence = told["defenceInfo"] as JsonObject;
        return new TeamMatchUserInfo
        {
            userName = Text("userId"), clubName = Text("clubName"), vexaKey = Number("vexaKey"), rank = (int)Number("rank"),
            ladderPoint = told["score"] is null ? 0 : (int)Number("score", 1000), overall = (int)Number("OVR"),
            clubOutsideMark = (int)Number("clubOutsideMark"), clubInsideMark = (int)Number("clubInsideMark"),
            firstCharacter = (eCHAR_TYPE)Number("leaderCharIndex"),
            defenseDeck = defence is null ? []
                : [.. Decks.SelectMany(par => long.TryParse($"{defence[par]}", out long deck) ? TeamDeck.Unpack(deck)
                : [eCHAR_TYPE.NONE, eCHAR_TYPE.NONE, eCHAR_TYPE.NONE])],
            supportCaddie = $"{defence?["caddieType"]}" is var caddie && caddie == ""
                ? eCADDIE_TYPE.NONE : Enum.TryParse(caddie, out eCADDIE_TYPE type) ? type : eCADDIE_TYPE.P01,
        };

        string Text(string name) => $"{told[name]}";

        long Number(string name, long otherwise = 0) => long.TryParse(Text(name), out long number) ? number : otherwise;
    }

    /// <summary>Adds a golfer's data to the team.</summary>
    public static void ProcessPacket(JsonNode? answer, eCHAR_TYPE charType, TeamMatchUserInfo userInfo)
    {
        if (answer is not JsonObject { Count: > 0 } told) return;
        FriendCharacterProfile profile = userInfo.dicEnemyFriendProfile[charType] = FriendCharacterProfile.Read(told, charType);
        userInfo.dicEnemyPlayDeckInfo[charType] = CharacterSlotManager.ConvertDeckInfo(profile);
    }

    /// <summary>Requests the data of several golfers of a team.</summary>
    /// <param name="done">Called with true if the data of any golfer is missing.</param>
    public static void RequestCharacterProfile(TeamMatchUserInfo team, IEnumerable<eCHAR_TYPE> golfers, Action<bool> done)
    {
        eCHAR_TYPE[] wanted = [.. golfers];
        int left = wanted.Length;
        bool failed = false;
        if (left == 0) done(false);
        foreach (eCHAR_TYPE golfer in wanted)
            Web.GAME_REQ_CHAR_INFO_RECORD(team.vexaKey, team.userName, golfer, answer =>
            {
                ProcessPacket(answer, golfer, team);
                Count();
            }, _ =>
            {
                failed = true;
                Count();
            });

        void Count()
        {
            if (--left == 0) done(failed);
        }
    }
}
