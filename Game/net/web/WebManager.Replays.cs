using System.Text.Json.Nodes;
using static Plumefrolic.WebPacketProtocolClient;

namespace Plumefrolic;

/// <content>Recorded rounds, which others play against, and the open invitational.</content>
public sealed partial class WebManager
{
    const string InvitationalDateFormat = "yyyyMMdd";

    static string FormatInvitationalDate(DBTIMESTAMP startStamp) =>
        TimeManager.SetTime(startStamp).ToString(InvitationalDateFormat, System.Globalization.CultureInfo.InvariantCulture);

    public void GAME_REQ_OPEN_INVITATIONAL_RANK(DBTIMESTAMP startDateStamp, int beginRank, int endRank, DelegateAnsPacket ansCallBack,
        DelegateErrPacket? errCallback = null) =>
        SendRequest($"OpenInvitational/Rank/{Path(FormatInvitationalDate(startDateStamp), beginRank, endRank)}", ansCallBack, errCallback);

    public void GAME_REQ_OPEN_INVITATIONAL_GET_AI_LIST(DBTIMESTAMP startDateStamp, int roundId, int myRank, DelegateAnsPacket ansCallBack,
        DelegateErrPacket? errCallback = null) =>
        SendRequest($"OpenInvitational/GetAIList/{Path(Login.playerID, roundId, FormatInvitationalDate(startDateStamp), myRank)}",
            ansCallBack,
            errCallback);

    /// <param name="onAnswered">Called for each replay that exists.</param>
    /// <param name="finishCallback">Called after each request with the number finished so far, successful or not.</param>
    public void GAME_REQ_OPEN_INVITATIONAL_REPLAY_AI_DATA(IReadOnlyCollection<long> targetList, int roundId, int stageId,
        DelegateAnsPacket onAnswered, Action<int> finishCallback) =>
        FetchAll(targetList.Select(target => $"OpenInvitational/GetReplay/{Path(target, roundId, stageId)}"), onAnswered, finishCallback);

    /// <summary>Publishes a complete round of the invitational, so that others can play against it.</summary>
    /// <param name="equipItems">What the golfers wore.</param>
    public void GAME_REQ_OPEN_INVITATIONAL_SAVE_REPLAY_DATA(int roundId, int stageId, string equipItems, byte[] replayData) =>
        SaveReplay("OpenInvitational/SaveReplay/", new JsonObject { ["roundId"] = roundId, ["stageId"] = stageId }, equipItems, replayData);

    /// <summary>Publishes a complete round of a tour, so that others can play against it.</summary>
    public void GAME_REQ_SAVE_REPLAY_DATA(long tourUniqueId, string equipItems, byte[] replayData) =>
        SaveReplay("saveTourReplay/", new JsonObject { ["tourUniqueId"] = $"{tourUniqueId}" }, equipItems, replayData);

    void SaveReplay(string path, JsonObject replay, string equipItems, byte[] replayData)
    {
        replay["userId"] = $"{Login.playerID}";
        (replay["equipItems"], replay["replayData"]) = (equipItems, WebUtil.BytesToBase64(replayData));
        replay["securityKey"] = Login.securityKey;
        ADDPackectProcess(
            new WebPacketProtocolClient(path) { postJsonData = replay, bShowErrWnd = false, bErrSkip = true, bUIloadingHide = true });
    }

    public void GAME_REQ_REPLAY_DATA(long userId, long tourUniqueId, DelegateAnsPacket onAnswered) =>
        SendRequest(Path("tourReplay", userId, tourUniqueId), onAnswered);

    /// <summary>Requests the golfers with whom the player entered some tours, and what they wore.</summary>
    public void GAME_REQ_PLAY_DECK_INFO(IEnumerable<long> tourUniqueIds, DelegateAnsPacket onAnswered)
    {
        JsonArray tours = [.. tourUniqueIds.Select(static id => (JsonNode)$"{id}")];
        SendRequest("tourUserEquipItems/", onAnswered,
            body: new JsonObject { ["userId"] = $"{Login.playerID}", ["tourUniqueIds"] = tours });
    }

    /// <param name="opponents">The players and the tours in which they played.</param>
    public void GAME_REQ_REPLAY_AI_DATA(IReadOnlyCollection<(long VexaKey, long TourUniqueId)> opponents, DelegateAnsPacket onAnswered,
        Action<int> onCompleteCallback) =>
        FetchAll(opponents.Select(opponent => Path("tourReplay", opponent.VexaKey, opponent.TourUniqueId)), onAnswered, onCompleteCallback);

    void FetchAll(IEnumerable<string> paths, DelegateAnsPacket onAnswered, Action<int> onFinished)
    {
        int finishedCount = 0;
        if (!paths.Any()) onFinished(0);
        foreach (string path in paths)
        {
            ADDPackectProcess(new WebPacketProtocolClient(path)
            {
                bShowErrWnd = false,
                bErrSkip = true,
                onAnsCallback = answer =>
                {
                    Guard.Run(path, () => onAnswered(answer)); // a damaged replay counts as finished, too
                    onFinished(++finishedCount);
                },
                onErrCallback = _ => onFinished(++finishedCount),
            });
        }
    }

    /// <summary>Requests a recorded hole with a certain score, for an opponent in a match.</summary>
    public void GAME_REQ_GET_PLAYDATA_FOR_MATCH_AI_DATA(int holeId, int score, DelegateAnsPacket onAnswered, DelegateErrPacket onFailed) =>
        RequestPlayData("getAiPlayData/", RecordedHoleQuery.CreateHoleQuery(holeId, score), onAnswered, onFailed);

    /// <summary>The same for a rival of the league.</summary>
    public void GAME_REQ_GET_PLAYDATA_FOR_SINGLE_LEAGUE_AI_DATA(in RecordedHoleQuery query, DelegateAnsPacket onAnswered,
        DelegateErrPacket onFailed) => RequestPlayData("getAiPlayDataForSingle/", query.ToJson(), onAnswered, onFailed);

    /// <summary>The same for the player's own golfer, who plays alone.</summary>
    public void GAME_REQ_GET_PLAYDATA_FOR_SINGLE_LEAGUE_AUTO_PLAY_DATA(in RecordedHoleQuery query, DelegateAnsPacket onAnswered,
        DelegateErrPacket onFailed) => RequestPlayData("getAiPlayDataForAuto/", query.ToJson(), onAnswered, onFailed);

    void RequestPlayData(string path, JsonObject query, DelegateAnsPacket onAnswered, DelegateErrPacket onFailed) =>
        ADDPackectProcess(new WebPacketProtocolClient(path)
        {
            postJsonData = query, bShowErrWnd = false, bErrSkip = true, onAnsCallback = onAnswered, onErrCallback = onFailed,
        });

    /// <summary>Lets others play against a hole that the player has just played.</summary>
    /// <param name="playData">The packed replay of the hole.</param>
    public void GAME_REQ_SAVE_PLAYDATA_FOR_AI_DATA(int holeId, int powerStat, int score, int holeCupIndex, byte[] playData) =>
        ADDPackectProcess(new WebPacketProtocolClient("savePlayDataForAI/")
        {
            postJsonData = new JsonObject
            {
                ["holeId"] = $"{holeId}",
                ["powerStat"] = powerStat,
                ["score"] = $"{score}",
                ["holeCupIDX"] = $"{holeCupIndex}",
                ["playData"] = WebUtil.BytesToBase64(playData),
            },
            bShowErrWnd = false,
            bErrSkip = true,
            bUIloadingHide = true,
        });
}
