/*
 * Turns the web server's JSON about other teams into TeamMatchUserInfo objects. ProcessUserList
 * builds the teams from a list answer, with defaults for whatever is absent or unreadable. For one
 * such team, RequestCharacterProfile sends a request per golfer, and each successful answer passes
 * through ProcessPacket, which fills the team's two dictionaries in place. The caller's onDone
 * runs once, after the last answer, so the dictionaries should be read only from then on.
 */
using System.Text.Json.Nodes;

namespace Plumefrolic;

/// <summary>Reads other teams from the web server's answers.</summary>
static class TeamMatchOpponents
{
    /// <summary>
    /// The order decides the layout of defenseDeck: golfers for par 5 first, then par 4, then par
    /// 3.
    /// </summary>
    static readonly string[] DeckKeys = ["par5", "par4", "par3"];

    /// <summary>The strongest team first. Missing values keep their defaults.</summary>
    public static List<TeamMatchUserInfo> ProcessUserList(JsonNode? answer) => answer is not JsonArray teams ? []
        : [.. teams.OfType<JsonObject>().Select(ParseTeam).OrderByDescending(static team => team.ladderPoint)];

    static TeamMatchUserInfo ParseTeam(JsonObject json)
    {
        var defence = json["defenceInfo"] as JsonObject;
        // An absent score counts as 0 points, but a score that isn't a whole number counts as
        // 1000. A deck that can't be parsed becomes three NONE entries, so that the decks after it
        // keep their places. Without "defenceInfo" the whole deck is empty. A caddie text that is
        // empty gives NONE, while an unknown one gives P01.
        return new TeamMatchUserInfo
        {
            userName = ReadString("userId"), clubName = ReadString("clubName"), vexaKey = ReadNumber("vexaKey"),
            rank = (int)ReadNumber("rank"),
            ladderPoint = json["score"] is null ? 0 : (int)ReadNumber("score", 1000), overall = (int)ReadNumber("OVR"),
            clubOutsideMark = (int)ReadNumber("clubOutsideMark"), clubInsideMark = (int)ReadNumber("clubInsideMark"),
            firstCharacter = (eCHAR_TYPE)ReadNumber("leaderCharIndex"),
            defenseDeck = defence is null ? []
                : [.. DeckKeys.SelectMany(par => long.TryParse($"{defence[par]}", out long deck) ? TeamDeck.Unpack(deck)
                    : [eCHAR_TYPE.NONE, eCHAR_TYPE.NONE, eCHAR_TYPE.NONE])],
            supportCaddie = $"{defence?["caddieType"]}" is var caddie && caddie == ""
                ? eCADDIE_TYPE.NONE : Enum.TryParse(caddie, out eCADDIE_TYPE type) ? type : eCADDIE_TYPE.P01,
        };

        string ReadString(string name) => $"{json[name]}";

        // Parsing goes through the node's text, so 12 and "12" both give 12. A missing node gives
        // an empty text and therefore the default.
        long ReadNumber(string name, long defaultValue = 0) => long.TryParse(ReadString(name), out long number) ? number : defaultValue;
    }

    /// <summary>Adds a golfer's data to the team.</summary>
    public static void ProcessPacket(JsonNode? answer, eCHAR_TYPE charType, TeamMatchUserInfo userInfo)
    {
        if (answer is not JsonObject { Count: > 0 } json) return;
        FriendCharacterProfile profile = userInfo.dicEnemyFriendProfile[charType] = FriendCharacterProfile.Read(json, charType);
        userInfo.dicEnemyPlayDeckInfo[charType] = CharacterSlotManager.ConvertDeckInfo(profile);
    }

    /// <summary>Requests the data of several golfers of a team.</summary>
    /// <param name="onDone">Called with true if the data of any golfer is missing.</param>
    public static void RequestCharacterProfile(TeamMatchUserInfo team, IEnumerable<eCHAR_TYPE> golfers, Action<bool> onDone)
    {
        // Copied once, so that the count and the loop work on the same golfers even if the
        // sequence is lazy.
        eCHAR_TYPE[] requestedGolfers = [.. golfers];
        int missingAnswers = requestedGolfers.Length;
        bool hasFailed = false;
        // Without golfers no answer would ever reach CountAnswer, so the end is reported here.
        if (missingAnswers == 0) onDone(false);
        foreach (eCHAR_TYPE golfer in requestedGolfers)
            Web.GAME_REQ_CHAR_INFO_RECORD(team.vexaKey, team.userName, golfer, answer =>
            {
                ProcessPacket(answer, golfer, team);
                CountAnswer();
            }, _ =>
            {
                hasFailed = true;
                CountAnswer();
            });

        void CountAnswer()
        {
            // Success and failure both count down. With three golfers and one failure the counter
            // goes 3, 2, 1, 0, and onDone(true) runs once at the end.
            if (--missingAnswers == 0) onDone(hasFailed);
        }
    }
}
