namespace Plumefrolic;

/// <content>Recorded rounds, the own ones and those of others, can be watched from a tour's rank list.</content>
public sealed partial class CEngine
{
    /// <summary>Shows a round. If it can't be shown, the player is told why, and nothing else changes.</summary>
    public bool WatchRound(ReplayRoundData? round)
    {
        string? fault = ReplayInspection.FindFault(round);
        if (fault is null && !PrepareStage(round!)) fault = ReplayInspection.CourseGone;
        if (fault is not null)
        {
            UIWindowManager.Instance?.ShowMessagePopup(fault);
            return false;
        }
        MakeRoomForRound();
        QuickStart = null;
        Story.mCurAct = Act.NULL.mID;
        Room.SingleGameMode = eSINGLE_GAME_MODE.SINGLE_GAME_MODE_REPLAY;
        Replays.Watched = round;
        eGAME_RULE rule = round!.ReplayHoleDataList[0].GameRule;
        // What was played is there, however well it had to be played.
        StartGame(new(rule == eGAME_RULE.STROKE_TAG_HOLE_CUT ? eGAME_RULE.STROKE_TAG_HOLE : rule, eNETWORK_TYPE.SINGLE));
        return true;
    }

    static bool PrepareStage(ReplayRoundData round)
    {
        uint stage = round.StageId != 0 ? round.StageId : CStageData.Instance.sStageDictionary.Keys.First();
        uint[] holes = [.. round.ReplayHoleDataList.Select(static hole => hole.HoleId)];
        return CTerrain.Instance.SetStageHoleList(stage, holes, (byte)holes.Length, matchRule: false);
    }

    /// <summary>Back to the lobby, with a word about it.</summary>
    public void StopWatching(string reason)
    {
        UIWindowManager.Instance?.ShowMessagePopup(reason);
        EndGame();
    }
}
