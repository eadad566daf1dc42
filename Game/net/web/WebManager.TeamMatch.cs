using System.Text.Json.Nodes;
using static Plumefrolic.WebPacketProtocolClient;

namespace Plumefrolic;

/// <content>Team matches: opponents, results and ranks of the season.</content>
public sealed partial class WebManager
{
    const int RankListCount = 50;

    /// <summary>Builds the path of a request about the player.</summary>
    static string CreatePlayerPath(string request, params ReadOnlySpan<object> arguments) =>
        $"{request}/{Path(Login.teamName, Login.playerID)}{(arguments.IsEmpty ? "" : "/")}{Path(arguments)}";

    public void GAME_REQ_TEAMMATCH_OPPONENT_LIST(DelegateAnsPacket ansCallback, DelegateErrPacket? errCallback = null) =>
        SendRequest(CreatePlayerPath("teamRank/getOpponentList"), ansCallback, errCallback);

    public void GAME_REQ_TEAMMATCH_OPPONENT_CADDIE_INFO(string playerUID, long vexaKey, eCADDIE_TYPE caddieType,
        DelegateAnsPacket ansCallback, DelegateErrPacket? errCallback = null) =>
        SendRequest($"teamRank/getCaddieInfo/{Path(playerUID, vexaKey, (int)caddieType)}", ansCallback, errCallback);

    /// <summary>If the result can't be sent, the game returns to the login.</summary>
    /// <param name="playRecord">Null for a match that was given up.</param>
    public void GAME_REQ_TEAMMATCH_SAVE_PLAY_RESULT(eCADDIE_TYPE playCaddie, int result, int seasonId, TeamMatchSide player,
        TeamMatchSide opponent, JsonNode? playRecord, DelegateAnsPacket ansCallback) =>
        ADDPackectProcess(new WebPacketProtocolClient("teamRank/savePlayResult/")
        {
            postJsonData = new JsonObject
            {
                ["userId"] = player.userId,
                ["vexaKey"] = player.vexaKey,
                ["securityKey"] = Login.securityKey,
                ["playCaddie"] = $"{playCaddie}",
                ["result"] = result,
                ["seasonId"] = seasonId,
                ["playLP"] = player.ladderPoint,
                ["playRank"] = player.rank,
                ["opponentUserId"] = opponent.userId,
                ["opponentVexaKey"] = opponent.vexaKey,
                ["opponentLP"] = opponent.ladderPoint,
                ["opponentRank"] = opponent.rank,
                ["playRecord"] = playRecord ?? "",
            },
            onAnsCallback = ansCallback,
            OnFailureText = static _ => Network.HandleLostResult(GetFailureText("e2")),
        });

    public void GAME_REQ_TEAMMATCH_PLAY_RECORD_LIST(int seasonId, int count,
        DelegateAnsPacket ansCallback, DelegateErrPacket? errCallback = null) =>
        SendRequest(CreatePlayerPath("teamRank/getPlayRecordList", seasonId, count), ansCallback, errCallback);

    public void GAME_REQ_TEAMMATCH_PLAY_RECORD_DETAIL(int seasonId, int playIndex,
        DelegateAnsPacket ansCallback, DelegateErrPacket? errCallback = null) =>
        SendRequest(CreatePlayerPath("teamRank/getPlayRecordDetail", seasonId, playIndex), ansCallback, errCallback);

    public void GAME_REQ_TEAMMATCH_CADDIE_WIN_RATE(DelegateAnsPacket ansCallback, DelegateErrPacket? errCallback = null) =>
        SendRequest("teamRank/getCaddieWinRate/", ansCallback, errCallback);

    public void GAME_REQ_TEAMMATCH_CHARACTER_WIN_RATE(uint courseNum,
        DelegateAnsPacket ansCallback, DelegateErrPacket? errCallback = null) =>
        SendRequest($"teamRank/getCharWinRate/{courseNum}", ansCallback, errCallback);

    public void GAME_REQ_TEAMMATCH_RANKING(int seasonId, string rankingType,
        DelegateAnsPacket ansCallback, DelegateErrPacket? errCallback = null) =>
        SendRequest($"teamRank/getRanking/{Path(rankingType, seasonId, RankListCount)}", ansCallback, errCallback);

    public void GAME_REQ_TEAMMATCH_SEASON_WINNER(DelegateAnsPacket ansCallback, DelegateErrPacket? errCallback = null) =>
        SendRequest("teamRank/getSeasonWinner/", ansCallback, errCallback);

    public void GAME_REQ_TEAMMATCH_FRIEND_RANKING(int seasonId, DelegateAnsPacket ansCallback, DelegateErrPacket? errCallback = null) =>
        SendRequest(CreatePlayerPath("teamRank/getFriendRaking", seasonId), ansCallback, errCallback,
            new JsonObject { ["securityKey"] = Login.securityKey });

    /// <summary>Sent in the background when the player has closed the bag.</summary>
    public void GAME_REQ_TEAMMATCH_UPDATE_OVERALL(int overall) =>
        ADDPackectProcess(new WebPacketProtocolClient(CreatePlayerPath("OVR/updateOVR", overall))
        {
            bErrSkip = true, bUIloadingHide = true
        });

    public void GAME_REQ_TEAMMATCH_GET_OVERALL(DelegateAnsPacket ansCallback, DelegateErrPacket? errCallback = null) =>
        SendRequest(CreatePlayerPath("OVR/getOVR"), ansCallback, errCallback);

    public void GAME_REQ_TRIMODE_FRIEND_STAGE_LOCATION(int seasonID, IEnumerable<long> friendList, DelegateAnsPacket ansCallBack) =>
        SendRequest("singleMode/getTriModeFriendInfos", ansCallBack, null,
            new JsonObject { ["seasonID"] = seasonID, ["vexaKeyList"] = ToJsonArray(friendList) });
}
