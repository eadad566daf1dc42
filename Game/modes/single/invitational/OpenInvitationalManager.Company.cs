using System.Collections;
using System.Text.Json.Nodes;

namespace Plumefrolic;

/// <content>A rival who is near the player on the list plays along, as in the same round before.</content>
public sealed partial class OpenInvitationalManager
{
    /// <summary>Seconds after which the player tees off alone.</summary>
    const float LongestSearch = 6f;

    /// <summary>How often somebody was looked for: answers to an earlier search come too late.</summary>
    int search;

    /// <param name="ready">Hears of it in any case, once.</param>
    public void FindCompany(Action ready)
    {
        int own = ++search, stage = (int)GetPlayStage();
        Replays.IsReplayDataDownloading = false; // somebody whom the league still looks for would come along
        AINPCManager.Instance.ClearReplayData();
        Web.GAME_REQ_OPEN_INVITATIONAL_GET_AI_LIST(MainInfo.nextSeasonStartTime, PlayRoundIndex, MyRank, answer =>
        {
            JsonArray found = (answer as JsonObject)?["aiTargets"] as JsonArray ?? [];
            long[] players = [.. found.Select(static key => long.TryParse($"{key}", out long player) ? player : 0)];
            Web.GAME_REQ_OPEN_INVITATIONAL_REPLAY_AI_DATA(players, PlayRoundIndex, stage, Take, through =>
            {
                if (through >= players.Length) End();
            });
        }, _ => End());
        CEngine.Instance?.StartRoutine(LoseHope());

        // Everybody putts on the same green, in the wind of one recording: there is room for one.
        void Take(JsonNode? answer)
        {
            if (own != search || AINPCManager.Instance.AIReplayRoundDataList.Count > 0
                || ReplayDataManager.ReadRound(answer) is not { } round) return;
            if (ReplayInspection.FindFault(round) is null && round.StageId == stage
                && round.ReplayHoleDataList.Count == CStageData.Instance.GetStage(round.StageId)?.HoleCount)
                AINPCManager.Instance.AddReplayRoundDataForAI(round, round.NickName, tagPlayCharCount: 1);
        }

        void End()
        {
            if (own != search) return;
            search++;
            ready();
        }

        IEnumerator LoseHope()
        {
            yield return Wait.Seconds(LongestSearch);
            End();
        }
    }
}
