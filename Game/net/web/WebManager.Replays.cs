using System.Text.Json.Nodes;
using static Plumefrolic.WebPacketProtocolClient;

namespace Plumefrolic;

/// <content>Recorded rounds, which others play against, and the open invitational. Fetching them may fail without anybody noticing.</content>
public sealed partial class WebManager
{
    const string InvitationalDate = "yyyyMMdd";

    static string DateOf(DBTIMESTAMP start) => TimeManager.SetTime(start).ToString(InvitationalDate, System.Globalization.CultureInfo.InvariantCulture);

    public void GAME_REQ_OPEN_INVITATIONAL_RANK(DBTIMESTAMP startDateStamp, int beginRank, int endRank, Action<JsonNode?> ansCallBack,
        Action<JsonNode?>? errCallback = null) =>
        Ask($"OpenInvitational/Rank/{Path(DateOf(startDateStamp), beginRank, endRank)}", ansCallBack, errCallback);

    public void GAME_REQ_OPEN_INVITATIONAL_GET_AI_LIST(DBTIMESTAMP startDateStamp, int roundId, int myRank, Action<JsonNode?> ansCallBack,
        Action<JsonNode?>? errCallback = null) =>
        Ask($"OpenInvitational/GetAIList/{Path(Login.playerID, roundId, DateOf(startDateStamp), myRank)}", ansCallBack, errCallback);

    /// <param name="answered">Gets each replay that there is.</param>
    /// <param name="finishCallback">Told after each how many are through, whether they came or not.</param>
    public void GAME_REQ_OPEN_INVITATIONAL_REPLAY_AI_DATA(IReadOnlyCollection<long> targetList, int roundId, int stageId, Action<JsonNode?> answered,
        Action<int> finishCallback) =>
        FetchAll([.. targetList.Select(target => $"OpenInvitational/GetReplay/{Path(target, roundId, stageId)}")], answered, finishCallback);

    /// <param name="opponents">The players and the tours in which they played.</param>
    public void GAME_REQ_REPLAY_AI_DATA(IReadOnlyCollection<(long VexaKey, long TourUniqueId)> opponents, Action<JsonNode?> answered,
        Action<int> onCompleteCallback) =>
        FetchAll([.. opponents.Select(opponent => Path("tourReplay", opponent.VexaKey, opponent.TourUniqueId))], answered, onCompleteCallback);

    void FetchAll(string[] paths, Action<JsonNode?> answered, Action<int> finished)
    {
        int through = 0;
        if (paths.Length == 0) finished(0);
        foreach (string path in paths)
        {
            ADDPackectProcess(new WebPacketProtocolClient(path)
            {
                bShowErrWnd = false,
                bErrSkip = true,
                onAnsCallback = answer =>
                {
                    answered(answer);
                    finished(++through);
                },
                onErrCallback = _ => finished(++through),
            });
        }
    }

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
                ["playData"] = Convert.ToBase64String(playData),
            },
            bShowErrWnd = false,
            bErrSkip = true,
        });
}
