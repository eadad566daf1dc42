namespace Plumefrolic;

/// <content>Watching recorded rounds, the player's own and those of others, from a tour's ranking.</content>
public sealed partial class CEngine
{
    /// <summary>Starts watching a round. If that isn't possible, the player is told why, and nothing else changes.</summary>
    public bool WatchRound(ReplayRoundData? round)
    {
        string? errorKey = ReplayInspection.FindFault(round);
        if (errorKey is null && !PrepareStage(round!)) errorKey = ReplayInspection.CourseGone;
        if (errorKey is not null)
        {
            UIWindowManager.Instance?.ShowMessagePopup(errorKey);
            return false;
        }
        ClearCurrentRound();
        QuickStart = null;
        Story.mCurAct = Act.NULL.mID;
        Room.SingleGameMode = eSINGLE_GAME_MODE.SINGLE_GAME_MODE_REPLAY;
        Replays.WatchedRound = round;
        eGAME_RULE rule = round!.ReplayHoleDataList[0].GameRule;
        // The recording ends where the round ended, so the cut mustn't be applied again.
        StartGame(new(rule == eGAME_RULE.STROKE_TAG_HOLE_CUT ? eGAME_RULE.STROKE_TAG_HOLE : rule, eNETWORK_TYPE.SINGLE));
        return true;
    }

    static bool PrepareStage(ReplayRoundData round)
    {
        uint stage = round.StageId != 0 ? round.StageId : CStageData.Instance.sStageDictionary.Keys.First();
        uint[] holes = [.. round.ReplayHoleDataList.Select(static hole => hole.HoleId)];
        return Terrain.SetStageHoleList(stage, holes, (byte)holes.Length, matchRule: false);
    }

    /// <summary>Returns to the lobby and shows the reason.</summary>
    public void StopWatching(string reason)
    {
        UIWindowManager.Instance?.ShowMessagePopup(reason);
        EndGame();
    }
}
