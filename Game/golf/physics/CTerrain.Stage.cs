namespace Plumefrolic;

/// <content>The stage of the round, and the current hole.</content>
public sealed partial class CTerrain
{
    /// <summary>The round's own copy of its stage.</summary>
    public CStage mCurStage { get; private set; } = new();

    public Hole? mCurHole { get; private set; }

    byte holeIndex;

    /// <summary>Begins a stage at one of its holes. False when there is no such stage.</summary>
    public bool StartStage(uint stageId, byte startIndex)
    {
        if (CStageData.Instance.GetStage(stageId) is not { } stage) return false;
        StartStage(stage, startIndex);
        return true;
    }

    public void StartStage(CStage stage, byte startIndex)
    {
        mCurStage.Copy(stage);
        mCurStage.SetHoleList(startIndex);
    }

    /// <summary>Begins a stage for a match.</summary>
    public bool StartMatchStage(uint stageId) =>
        CStageData.Instance.GetStage(stageId) is { } stage
            && SetStageHoleList(stageId, GetMatchHoles(stage), stage.HoleCount, matchRule: true);

    /// <summary>
    /// The holes for a match on a stage, followed by the play-off hole: the next hole of the course that isn't part of the stage.
    /// </summary>
    public static uint[] GetMatchHoles(CStage stage)
    {
        Hole[] holes = [.. Enumerable.Range(1, stage.HoleCount).Select(index => stage.GetHoleByIndex(index)!)];
        Hole last = holes[^1];
        Hole playOff = CCourseData.Instance.GetAllCourseData().Values
            .Where(hole => !holes.Contains(hole) && hole.mSceneName[..3] == last.mSceneName[..3])
            .OrderBy(hole => holes.Any(played => played.mSceneName == hole.mSceneName)).ThenBy(hole => hole.mHoleNumber <= last.mHoleNumber)
            .ThenBy(static hole => hole.mHoleNumber).FirstOrDefault() ?? last;
        return [.. holes.Select(static hole => hole.mID), playOff.mID];
    }

    /// <summary>
    /// Starts a stage with the given holes. The one after the last is the extra hole of a match. If the stage or one of the holes is
    /// unknown, returns false and changes nothing.
    /// </summary>
    public bool SetStageHoleList(uint stageId, IReadOnlyList<uint> holeIds, byte holeCount, bool matchRule)
    {
        if (CStageData.Instance.GetStage(stageId) is not { } stage)
        {
            Log.Error($"There is no stage {stageId}.");
            return false;
        }
        uint[] extra = matchRule && holeIds.Count > holeCount ? [holeIds[holeCount]] : [];
        var chosen = new CStage();
        chosen.Copy(stage);
        if (!chosen.SetHoleList([.. holeIds.Take(holeCount)]) || !chosen.SetExtraHoleList(extra)) return false;
        mCurStage = chosen;
        return true;
    }

    /// <summary>Begins the stage that a room plays together.</summary>
    public bool StartStageInMultiPlay(sGAME_NOT_ROOM_START room) =>
        StartRoomStage(room.stageId, room.courseHoleIds, room.playHoleCnt, Room.IsMatchRule);

    /// <summary>The same for players who join later.</summary>
    public bool StartStageInMultiPlay(ROOM_INFO room) => StartRoomStage(room.stageIdx, room.courseHoleIds, room.holeCount,
        room.mode is >= eMULTI_GAME_MODE.MULTI_GAME_MODE_MATCH and <= eMULTI_GAME_MODE.MULTI_GAME_MODE_FRIENDLY);

    bool StartRoomStage(int stageId, int[] holeIds, byte holeCount, bool matchRule) =>
        SetStageHoleList((uint)stageId, [.. holeIds.TakeWhile(static id => id != 0).Select(static id => (uint)id)], holeCount, matchRule);

    public Hole? StartHole(byte index)
    {
        mCurHole = mCurStage.GetHoleByIndex(index);
        holeIndex = mCurHole is null ? (byte)0 : index;
        return mCurHole;
    }

    /// <summary>The hole's number on its own course.</summary>
    public byte GetHoleNumber() => mCurHole?.mHoleNumber ?? 1;

    public int GetParNumber() => mCurHole?.mPar ?? 5;

    /// <summary>The hole's position in the round, from 1; 0 if there is no current hole. A play-off can repeat a hole.</summary>
    public byte GetHoleIndex() => holeIndex;

    public bool IsExtraHole() => mCurStage.IsExtraHole(GetHoleIndex());

    public int GetAllHoleCount() => mCurStage.HoleCount;

    /// <summary>Read from the scene's name: "C01H07" belongs to the first course.</summary>
    public COURSE GetCourse() =>
        mCurHole is { mSceneName.Length: >= 3 } && int.TryParse(mCurHole.mSceneName.AsSpan(1, 2), out int number)
            ? (COURSE)number : COURSE.MAX;
}
