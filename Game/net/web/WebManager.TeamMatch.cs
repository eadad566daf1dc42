using System.Text.Json.Nodes;
using static Plumefrolic.WebPacketProtocolClient;

namespace Plumefrolic;

/// <content>Team matches: opponents, results and ranks of the season.</content>
public sealed partial class WebManager
{
    const int RankListCount = 50;

    /// <summary>Most questions are about the player who asks.</summary>
    static string Own(string question, params ReadOnlySpan<object> rest) =>
        rest.IsEmpty ? $"{question}/{Path(Login.teamName, Login.playerID)}" : $"{question}/{Path(Login.teamName, Login.playerID)}/{Path(rest)}";

    public void GAME_REQ_TEAMMATCH_OPPONENT_LIST(Action<JsonNode?> ansCallback, Action<JsonNode?>? errCallback = null) =>
        Ask(Own("teamRank/getOpponentList"), ansCallback, errCallback);

    public void GAME_REQ_TEAMMATCH_OPPONENT_CADDIE_INFO(string playerUID, long vexaKey, eCADDIE_TYPE caddieType, Action<JsonNode?> ansCallback,
        Action<JsonNode?>? errCallback = null) =>
        Ask($"teamRank/getCaddieInfo/{Path(playerUID, vexaKey, (int)caddieType)}", ansCallback, errCallback);

    /// <summary>A result that can't be told leads back to the login.</summary>
    /// <param name="playRecord">Null for a match that was given up.</param>
    public void GAME_REQ_TEAMMATCH_SAVE_PLAY_RESULT(eCADDIE_TYPE playCaddie, int result, int seasonId, TeamMatchSide player, TeamMatchSide opponent,
        JsonNode? playRecord, Action<JsonNode?> ansCallback) => ADDPackectProcess(new WebPacketProtocolClient("teamRank/savePlayResult/")
        {
            postJsonData = new JsonObject
            {
                ["userId"] = player.userId,
                ["vexaKey"] = player.vexaKey,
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
            Failed = static text => UIWindowManager.Instance?.ShowMessagePopup($"e2 : {text}",
                onConfirmCallback: static () => SceneLogin.FadeBack(static () => Login.isAutoReConnect = true)),
        });

    public void GAME_REQ_TEAMMATCH_PLAY_RECORD_LIST(int seasonId, int count, Action<JsonNode?> ansCallback, Action<JsonNode?>? errCallback = null) =>
        Ask(Own("teamRank/getPlayRecordList", seasonId, count), ansCallback, errCallback);

    public void GAME_REQ_TEAMMATCH_PLAY_RECORD_DETAIL(int seasonId, int playIndex, Action<JsonNode?> ansCallback, Action<JsonNode?>? errCallback = null) =>
        Ask(Own("teamRank/getPlayRecordDetail", seasonId, playIndex), ansCallback, errCallback);

    public void GAME_REQ_TEAMMATCH_CADDIE_WIN_RATE(Action<JsonNode?> ansCallback, Action<JsonNode?>? errCallback = null) =>
        Ask("teamRank/getCaddieWinRate/", ansCallback, errCallback);

    public void GAME_REQ_TEAMMATCH_CHARACTER_WIN_RATE(uint courseNum, Action<JsonNode?> ansCallback, Action<JsonNode?>? errCallback = null) =>
        Ask($"teamRank/getCharWinRate/{courseNum}", ansCallback, errCallback);

    public void GAME_REQ_TEAMMATCH_RANKING(int seasonId, string rankingType, Action<JsonNode?> ansCallback, Action<JsonNode?>? errCallback = null) =>
        Ask($"teamRank/getRanking/{Path(rankingType, seasonId, RankListCount)}", ansCallback, errCallback);

    public void GAME_REQ_TEAMMATCH_SEASON_WINNER(Action<JsonNode?> ansCallback, Action<JsonNode?>? errCallback = null) =>
        Ask("teamRank/getSeasonWinner/", ansCallback, errCallback);

    public void GAME_REQ_TEAMMATCH_FRIEND_RANKING(int seasonId, Action<JsonNode?> ansCallback, Action<JsonNode?>? errCallback = null) =>
        Ask(Own("teamRank/getFriendRaking", seasonId), ansCallback, errCallback);

    public void GAME_REQ_TEAMMATCH_UPDATE_OVERALL(int overall, Action<JsonNode?>? ansCallback = null) => Ask(Own("OVR/updateOVR", overall), ansCallback);

    public void GAME_REQ_TEAMMATCH_GET_OVERALL(Action<JsonNode?> ansCallback, Action<JsonNode?>? errCallback = null) =>
        Ask(Own("OVR/getOVR"), ansCallback, errCallback);

    public void GAME_REQ_TRIMODE_FRIEND_STAGE_LOCATION(int seasonID, IEnumerable<long> friendList, Action<JsonNode?> ansCallBack) =>
        Ask("singleMode/getTriModeFriendInfos", ansCallBack, body: new JsonObject { ["seasonID"] = seasonID, ["vexaKeyList"] = Numbers(friendList) });
}
