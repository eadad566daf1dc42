namespace Q4.GAME;

public sealed partial class Records
{
    const float WindTolerance = 0.4f;

    [ProtoIgnoreMember] float m_addressStartTime = -1f;

    public ReplayShotTimeline? LastShotTimeline => ShotTimelineList.Count > 0 ? ShotTimelineList[^1] : null;

    /// <summary>Whether the last stroke was played automatically, whatever the current mode is.</summary>
    public bool WasLastStrokeAutomatic => m_isAutoPlayShotDataList is [.., true];

    public bool IsAutoPlayShotData => m_isAutoPlayShotDataList.Contains(true);

    public float GetLastTimeFromAddress() => CEngine.m_timeSinceCEngineCreation - m_addressStartTime;

    /// <summary>Starts recording a new stroke when the golfer takes its address.</summary>
    public void SetAddressTime(bool isAutoPlaying)
    {
        m_isAutoPlayShotDataList.Add(isAutoPlaying);
        m_addressStartTime = CEngine.m_timeSinceCEngineCreation;
        unrecordedStrokes = ShotTimelineList.Count == 0 ? GetShotRecordCount() : Math.Min(unrecordedStrokes, GetShotRecordCount());
        int strokeCount = Math.Min(GetShotRecordCount() - unrecordedStrokes, ShotTimelineList.Count);
        // an address without a shot, or a stroke that was taken back
        ShotTimelineList.RemoveRange(strokeCount, ShotTimelineList.Count - strokeCount);
        ShotTimelineList.Add(new ReplayShotTimeline());
    }

    /// <summary>Continues recording the last stroke, whose ball was still flying before a restart. False if it wasn't recorded.</summary>
    public bool ResumeStroke()
    {
        if (LastShotTimeline is not { IsStruck: true } stroke) return false;
        m_addressStartTime = CEngine.m_timeSinceCEngineCreation - stroke.PlayerShotData.Time;
        return true;
    }

    /// <param name="windSpeed">The wind speed for the ball.</param>
    public void AddShotInfoForReplay(SHOT_INFO1 shotInfo, bool isAutoPlaying, float windSpeed)
    {
        m_isAutoPlayShotDataList.Add(isAutoPlaying);
        if (LastShotTimeline is not { } timeline) return;
        timeline.PlayerShotData.CopyShotInfo(shotInfo);
        timeline.PlayerShotData.Time = GetLastTimeFromAddress();
        (timeline.PlayerShotData.WindSpeed, timeline.PlayerShotData.WindAngle) = (windSpeed, Terrain.m_fCurWindAngle);
    }

    public void AddShotInfoEXForReplay(SHOT_INFO_EX shotInfoEX) => LastShotTimeline?.PlayerShotData.CopyShotInfoEX(shotInfoEX);

    public void AddPlayActionDataForReplay(byte[] actionData) =>
        LastShotTimeline?.PlayerActionDataList.Add(new ReplayPlayerActionData(GetLastTimeFromAddress(), actionData));

    public void AddLastShotSkillType(SKILL skilltype, bool thishole)
    {
        mGetSkillThisHole = thishole;
        if (LastShotTimeline is { } timeline) timeline.AcquiredkillType = skilltype;
    }

    /// <summary>
    /// Whether others can also get this wind on the hole. The announced wind counts as well, even if a rule has reduced it here.
    /// </summary>
    static bool IsUsualWeather => Terrain.mCurStage.GetDifficulty(Terrain.GetHoleIndex()) is not { } difficulty
        || Math.Max(Terrain.m_dDefaultWindSpeed,
            SingleRoundingSave.Instance.HoleLoadingInfo.envWindPower) <= difficulty.fWindSpeedMax
            + WindTolerance;

    /// <summary>
    /// Whether no rule has changed the cups, the bounds or the golfers' abilities. Otherwise a ball that dropped here could miss the cup on
    /// another player's course, or the reverse.
    /// </summary>
    static bool IsUsualCourse => !SpecialRules.CurrentSpecialRuleInfos.Any(static rule =>
        rule.ruleType is eSPECIAL_RULE_CATEGORY.HOLE_SIZEUP or eSPECIAL_RULE_CATEGORY.HOLE_COUNT or eSPECIAL_RULE_CATEGORY.FIELD_OB_KEEP
            or eSPECIAL_RULE_CATEGORY.BAN_GEAR_SET or eSPECIAL_RULE_CATEGORY.BAN_CHARACTER_SKILL_DEFAULT
            or eSPECIAL_RULE_CATEGORY.BAN_CHARACTER_SKILL_TREE or eSPECIAL_RULE_CATEGORY.BAN_CHARACTER_SKILL_NATURE);

    bool IsSuitableForOthers => Room.PlaysWholeHoles && !IsAutoPlayShotData && !Room.IsFriendlyMatchGame && IsUsualWeather && IsUsualCourse
        && !Login.teamName.StartsWith("GM", StringComparison.Ordinal);

    /// <summary>Offers the hole to other players if it is suitable, and prepares to record the next one.</summary>
    void FinishHoleRecording(Record hole)
    {
        if (ShotTimelineList.Count > 0 && Terrain.mCurHole is { } currentHole)
        {
            Replays.SaveHole(currentHole, hole);
            if (IsSuitableForOthers) Replays.RequestUploadReplayHoleData(currentHole, hole, Room.m_GameRuleType);
            SingleRoundingSave.Instance.ClearTimelines();
        }
        ShotTimelineList.Clear();
        m_isAutoPlayShotDataList.Clear();
    }
}
