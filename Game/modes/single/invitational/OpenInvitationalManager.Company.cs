using System.Collections;
using System.Text.Json.Nodes;

namespace Plumefrolic;

/// <content>Finds a rival near the player's place, whose recording of the same round is played alongside.</content>
public sealed partial class OpenInvitationalManager
{
    /// <summary>Seconds after which the player starts without a rival.</summary>
    const float MaxSearchDuration = 6f;

    /// <summary>The number of the current search, to ignore answers to earlier ones.</summary>
    int latestSearch;

    /// <param name="onDone">Always called once, with or without a rival.</param>
    public void FindOpponents(Action onDone)
    {
        int thisSearch = ++latestSearch, stage = (int)GetPlayStage();
        Replays.IsReplayDataDownloading = false; // otherwise a rival from the league's search could join
        AiOpponents.ClearReplayData();
        Web.GAME_REQ_OPEN_INVITATIONAL_GET_AI_LIST(MainInfo.nextSeasonStartTime, PlayRoundIndex, MyRank, answer =>
        {
            JsonArray targets = (answer as JsonObject)?["aiTargets"] as JsonArray ?? [];
            long[] players = [.. targets.Select(static key => long.TryParse($"{key}", out long player) ? player : 0)];
            Web.GAME_REQ_OPEN_INVITATIONAL_REPLAY_AI_DATA(players, PlayRoundIndex, stage, UseRecording, processedCount =>
            {
                if (processedCount >= players.Length) Finish();
            });
        }, _ => Finish());
        CEngine.Instance?.StartRoutine(FinishAfterTimeout());

        // Only one recording is used, because everybody putts on the same green in the wind of that recording.
        void UseRecording(JsonNode? answer)
        {
            if (thisSearch != latestSearch || AiOpponents.AIReplayRoundDataList.Count > 0
                || ReplayDataManager.ReadRound(answer) is not { } round) return;
            if (ReplayInspection.FindFault(round) is null && round.StageId == stage
                && round.ReplayHoleDataList.Count == CStageData.Instance.GetStage(round.StageId)?.HoleCount)
                AiOpponents.AddReplayRoundDataForAI(round, round.NickName, tagPlayCharCount: 1);
        }

        void Finish()
        {
            if (thisSearch != latestSearch) return;
            latestSearch++;
            onDone();
        }

        IEnumerator FinishAfterTimeout()
        {
            yield return Wait.Seconds(MaxSearchDuration);
            Finish();
        }
    }
}
