using System.Text.Json.Nodes;
using static Plumefrolic.WebPacketProtocolClient;

namespace Plumefrolic;

/// <content>Clubs: finding them, and what they say of themselves. A refusal is an answer with an error code.</content>
public sealed partial class WebManager
{
    public void GAME_REQ_CLUB_INFO(long vexaKey, string teamName, DelegateAnsPacket ansCallback, DelegateErrPacket? errCallback = null) =>
        Ask(Path("getClubInfo", teamName, vexaKey), ansCallback, errCallback);

    public void GAME_REQ_GET_CLUB_INFO(long uniqueId, DelegateAnsPacket ansCallBack, DelegateErrPacket? errCallback = null) =>
        Ask(Path("getClubInfo", uniqueId), ansCallBack, errCallback);

    public void GAME_REQ_SEARCH_CLUB_NAME(string clubName, DelegateAnsPacket ansCallBack, DelegateErrPacket? errCallback = null) =>
        Ask(Path("searchClubName", clubName), ansCallBack, errCallback);

    public void GAME_REQ_RECOMMEND_CLUB(string nationalCode, int userScore,
        DelegateAnsPacket ansCallBack, DelegateErrPacket? errCallback = null) =>
        Ask(Path("recommendClub", nationalCode.ToUpperInvariant(), userScore), ansCallBack, errCallback);

    /// <param name="nationalCode">GLOBAL for the clubs of all countries.</param>
    public void GAME_REQ_CLUB_RANK(string nationalCode, DelegateAnsPacket ansCallBack, DelegateErrPacket? errCallback = null) =>
        Ask(Path("clubRank", nationalCode.ToUpperInvariant(), Today.Year, Today.Month,
            SeasonCycle == eMATCH_SEASON_CYCLE.DAY ? Today.Day : 0, RankingLength), ansCallBack, errCallback);

    public void GAME_REQ_CHANGE_CLUB_INTRODUCTION(long uniqueId, string introduction, DelegateAnsPacket ansCallBack,
        DelegateErrPacket? errCallback = null) =>
        Ask("changeClubIntroduction/", ansCallBack, errCallback,
            new JsonObject { ["clubUniqueId"] = $"{uniqueId}", ["introduction"] = introduction });

    public void GAME_REQ_CHANGE_CLUB_MARK(long uniqueId, int insideMark, int outsideMark, DelegateAnsPacket ansCallBack,
        DelegateErrPacket? errCallback = null) => Ask("changeClubMark/", ansCallBack, errCallback,
            new JsonObject { ["clubUniqueId"] = $"{uniqueId}", ["insideMark"] = insideMark, ["outsideMark"] = outsideMark });

    public void GAME_REQ_SET_JOIN_MEMBER_INTRODUCTION(long uniqueId, long vexaKey, string introduction, DelegateAnsPacket ansCallBack,
        DelegateErrPacket? errCallback = null) => Ask("setJoinMemberIntroduction/", ansCallBack, errCallback,
            new JsonObject { ["clubUniqueId"] = $"{uniqueId}", ["vexakey"] = $"{vexaKey}", ["introduction"] = introduction });

    public void GAME_REQ_GET_JOIN_MEMBER_INTRODUCTION(long uniqueId,
        DelegateAnsPacket ansCallBack, DelegateErrPacket? errCallback = null) =>
        Ask(Path("getJoinMemberIntroduction", uniqueId), ansCallBack, errCallback);
}
