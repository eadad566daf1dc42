using static Plumefrolic.eQUEST_TYPE;

namespace Plumefrolic;

/// <content>Tasks that depend on a moment in a round, and not on the score.</content>
public sealed partial class QuestManager
{
    ActMoments moments = new();

    /// <summary>The stroke that is being aimed or played. If the next one doesn't have a higher number, it was taken back.</summary>
    (int Number, bool IsPlayed) stroke;

    /// <summary>Whether the moment for a task has occurred in this round.</summary>
    public bool HasHappened(QuestData task) => moments.Has(task.mID);

    /// <summary>Starts a round. One that is continued keeps its moments, whatever was played in between.</summary>
    void StartMoments()
    {
        stroke = (0, true);
        if (Tasks.Count > 0) moments = Q4.GAME.SingleRoundingSave.Instance.IsContinue ? ActMoments.Load() : ActMoments.StartNew();
    }

    void UpdateStroke(CPlayer golfer)
    {
        if (!HasTasks) return;
        int number = golfer.GetHoleShotCount(), hole = Terrain.GetHoleIndex();
        if (stroke.IsPlayed || number < stroke.Number) moments.Remove(moment => moment.Hole == hole && moment.Stroke >= number);
        stroke = (number, false);
        CheckProgressQuestReadyShot();
        CheckProgressQuestGameShotStart(golfer);
    }

    /// <summary>Counts the strokes before the current one. The number is replaced at the next address.</summary>
    void CheckProgressQuestReadyShot()
    {
        moments.Remove(moment => GetData(moment.Task).mType == READY_SHOT);
        RecordMoment(READY_SHOT, stroke.Number - 1);
    }

    /// <summary>Called at the address and at the strike, because the player may have changed the club in between.</summary>
    void CheckProgressQuestGameShotStart(CPlayer golfer)
    {
        if (golfer.IsPutting()) RecordMoment(START_SHOT, (int)GPSHOTSTARTTYPE.PUTTING);
        else if (golfer.m_eClubGroup is eCLUB_GROUP.CG_IRON or eCLUB_GROUP.CG_WEDGE)
            RecordMoment(START_SHOT, (int)GPSHOTSTARTTYPE.APPROACH);
    }

    /// <summary>Called when the player has chosen a skill, which cancels an earlier removal.</summary>
    public void CheckProgressUseSkill()
    {
        if (!HasTasks) return;
        int hole = Terrain.GetHoleIndex();
        moments.Remove(moment => GetData(moment.Task).mType == SKILL_CANCEL && moment.Hole == hole && moment.Stroke == stroke.Number);
        CheckTasks(isOver: false);
    }

    /// <summary>Called when the player has removed a skill.</summary>
    public void CheckProgressCancelSkill() => RecordMoment(SKILL_CANCEL, stroke.Number - 1);

    void IShotListener.OnShot(CPlayer golfer, ShotResult shot)
    {
        if (!HasTasks || shot.IsTimeOut) return;
        stroke = (shot.StrokeCount, true); // there is no address when a round continues with its ball in the air
        CheckProgressQuestGameShotStart(golfer);
        RecordMoment(SKILL_USE, (int)golfer.GetCurSkill(SKILLTYPE.NORMAL));
        RecordMoment(SKILL_USE, (int)shot.UsedSkill);
        if (shot.IsLost) RecordMoment(OB, stroke.Number);
        if (shot.IsPutting) return;
        RecordMoment(golfer.IsSkillUse(SKILL.OVERSWINGSHOT) ? POWER_SHOT_USE : POWER_SHOT_FAIL, stroke.Number);
        if (FieldEventConferrerManager.Instance is not { } boxes) return;
        if (boxes.IsOutsideSkillBox(CPhysics.Instance.GetFirstTerrainBoundPos())) RecordMoment(SPOT_POINT_TOUCH_FAIL, stroke.Number);
        if (shot.FoundSkill == SKILL.COUNT && boxes.IsOutsideSkillBox(shot.Stop)) RecordMoment(SPOT_POINT_FAIL, stroke.Number);
    }

    void IShotListener.OnRest(CPlayer golfer, ShotResult shot)
    {
        if (HasTasks) RecordMoment(BALL_STOP, stroke.Number);
    }

    /// <summary>
    /// Takes back a missed putt, as often as the step's row says. Without a limit, a player might stay on the green for ever.
    /// </summary>
    /// <returns>Whether the last stroke was such a putt, and must be played again. The player is told why.</returns>
    public bool TryTakeBackPutt()
    {
        if (!HasTasks || Room.m_tMyPlayer.mRoundingRecords.mRecords is not { IsLastPuttMissed: true } records) return false;
        int number = records.GetLastShotRecord()!.mShotCount;
        if (CurrentActQuestContainer.Values.FirstOrDefault(step => IsWaitingFor(step, PUTT_FAIL, number)
            && moments.GetCount(step.mID) < step.mCount) is not { } step) return false;
        // a negative number, so that it isn't removed with its stroke
        moments.Add(new ActMoments.Moment(step.mID, Terrain.GetHoleIndex(), -moments.GetCount(step.mID)));
        UIWindowManager.Instance?.ShowInstancePopup(step.mDesc);
        return true;
    }

    void RecordMoment(eQUEST_TYPE type, int value)
    {
        if (!HasTasks) return;
        foreach (QuestData task in Tasks)
            if (IsWaitingFor(task, type, value))
                moments.Add(new ActMoments.Moment(task.mID, Terrain.GetHoleIndex(), stroke.Number));
        CheckTasks(isOver: false);
    }

    /// <summary>Whether a task depends on this event. A stroke number of 0 stands for any stroke.</summary>
    static bool IsWaitingFor(QuestData task, eQUEST_TYPE type, int value) => task.mType == type
        && (task.mValue == value || type == BALL_STOP && task.mValue == 0)
        && (task.mHole == 0 || task.mHole == Terrain.GetHoleIndex());
}
