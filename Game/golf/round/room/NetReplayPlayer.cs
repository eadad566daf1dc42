using Q4.GAME;

namespace Plumefrolic;

/// <summary>The participant of a recorded round that is being watched.</summary>
public sealed class NetReplayPlayer : NetPlayer
{
    readonly ReplayDataControl replay;

    public NetReplayPlayer(ReplayRoundData replayRoundData)
    {
        replay = new ReplayDataControl(replayRoundData);
        (userVexaKey, Name, matchLadderPoint) = (replayRoundData.PlayerId, replayRoundData.NickName, replayRoundData.MatchLadderPoint);
        SetRecordedBuffs(replayRoundData.BuffInfoList);
        deckInfos = [.. replayRoundData.DeckInfo.DeckInfoList];
        SetDeckSize(deckInfos.Count(static golfer => golfer.charType != eCHAR_TYPE.NONE));
    }

    public override ReplayDataControl ReplayDataControlClass => replay;

    /// <summary>The first recorded hole.</summary>
    public byte startHoleIndex { get; set; } = 1;

    /// <summary>The holes as they were played.</summary>
    public IReadOnlyList<Record> RecordedHoles => [.. replay.RoundData.ReplayHoleDataList.Select(static hole => hole.HoleRecord)];

    /// <summary>Uses each hole's recorded gear and talents: the golfers may have changed between two holes of the round.</summary>
    public override void SeekRecording(uint holeId)
    {
        base.SeekRecording(holeId);
        if (replay.CurrentHoleReplayData is not { PlayerDeckInfo.DeckInfoList: var team } hole
            || !team.Select(static golfer => golfer.charType).SequenceEqual(deckInfos.Select(static golfer => golfer.charType))) return;
        SetDeckInfos([.. team]);
        SetRecordedBuffs(hole.BuffInfoList);
    }

    public Record? GetHoleRecordDataByHoleIndex(byte holeIndex) => replay.GetHoleRecordByHoleIndex(holeIndex);

    /// <summary>The hole counts as recorded, however much of it was watched.</summary>
    public override bool MakeHoleResult()
    {
        if (!base.MakeHoleResult()) return false;
        Records records = mRoundingRecords.mRecords;
        if (replay.CurrentHoleRecordData is { } record && records.PopHoleRecord() is not null) records.PushHoleRecord(record);
        return true;
    }

    /// <summary>The recording already holds the result.</summary>
    public override bool MakeHoleResult(sGAME_NOT_GAME_HOLE_RESULT._DATA msg) => MakeHoleResult();

    /// <summary>Restores the results of all holes before the one to which the watcher jumps.</summary>
    public void MakeHoleJumpingResult(byte holeIndex)
    {
        Records records = mRoundingRecords.mRecords;
        records.Clear();
        for (byte hole = startHoleIndex; hole < holeIndex; hole++)
            if (GetHoleRecordDataByHoleIndex(hole) is { } record) records.PushHoleRecord(record);
        GetSpecialSkill(GetSkillHeldBefore(holeIndex), SKILL.COUNT, thishole: false);
    }

    /// <summary>The special skill that the golfer had found before this hole and not yet used.</summary>
    SKILL GetSkillHeldBefore(byte holeIndex)
    {
        var heldSkill = SKILL.NONE;
        foreach (ReplayShotTimeline stroke in replay.RoundData.ReplayHoleDataList.Where(hole => hole.HoleRecord.mHole < holeIndex)
            .SelectMany(static hole => hole.ShotTimelineList))
        {
            if (stroke.PlayerShotData.ShotInfo1.skill2 == heldSkill) heldSkill = SKILL.NONE;
            if (stroke.AcquiredkillType != SKILL.NONE) heldSkill = stroke.AcquiredkillType;
        }
        return heldSkill;
    }
}
