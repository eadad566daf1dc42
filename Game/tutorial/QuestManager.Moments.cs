using static Plumefrolic.eQUEST_TYPE;

namespace Plumefrolic;

/// <content>Tasks that wait for a moment of a round, not for a score.</content>
public sealed partial class QuestManager
{
    ActMoments moments = new();

    /// <summary>The stroke that is aimed or played. If the next one has no higher number, the stroke was taken back.</summary>
    (int Number, bool IsPlayed) stroke;

    /// <summary>Whether the moment for which a task waits has come in this round.</summary>
    public bool HasHappened(QuestData task) => moments.Has(task.mID);

    /// <summary>A round that goes on remembers what has happened in it, whatever else has been played meanwhile.</summary>
    void BeginMoments()
    {
        stroke = (0, true);
        if (Tasks.Count > 0) moments = Q4.GAME.SingleRoundingSave.Instance.IsContinue ? ActMoments.Load() : ActMoments.Begin();
    }

    void FollowAddress(CPlayer golfer)
    {
        if (!HasTasks) return;
        int number = golfer.GetHoleShotCount(), hole = CTerrain.Instance.GetHoleIndex();
        if (stroke.IsPlayed || number < stroke.Number) moments.Remove(moment => moment.Hole == hole && moment.Stroke >= number);
        stroke = (number, false);
        CheckProgressQuestReadyShot();
        CheckProgressQuestGameShotStart(golfer);
    }

    /// <summary>Counts the strokes that lie behind; the next address makes it another number.</summary>
    void CheckProgressQuestReadyShot()
    {
        moments.Remove(moment => GetData(moment.Task).mType == READY_SHOT);
        Happen(READY_SHOT, stroke.Number - 1);
    }

    /// <summary>At the address, and at the strike: the player may have taken another club.</summary>
    void CheckProgressQuestGameShotStart(CPlayer golfer)
    {
        if (golfer.IsPutting()) Happen(START_SHOT, (int)GPSHOTSTARTTYPE.PUTTING);
        else if (golfer.m_eClubGroup is eCLUB_GROUP.CG_IRON or eCLUB_GROUP.CG_WEDGE) Happen(START_SHOT, (int)GPSHOTSTARTTYPE.APPROACH);
    }

    /// <summary>The player has chosen a skill: it isn't put back any more.</summary>
    public void CheckProgressUseSkill()
    {
        if (!HasTasks) return;
        int hole = CTerrain.Instance.GetHoleIndex();
        moments.Remove(moment => GetData(moment.Task).mType == SKILL_CANCEL && moment.Hole == hole && moment.Stroke == stroke.Number);
        CheckTasks(isOver: false);
    }

    /// <summary>The player has put a skill back.</summary>
    public void CheckProgressCancelSkill() => Happen(SKILL_CANCEL, stroke.Number - 1);

    void IShotListener.OnShot(CPlayer golfer, ShotResult shot)
    {
        if (!HasTasks || shot.IsTimeOut) return;
        stroke = (shot.Count, true); // a round that goes on with its ball in the air has seen no address
        CheckProgressQuestGameShotStart(golfer);
        Happen(SKILL_USE, (int)golfer.GetCurSkill(SKILLTYPE.NORMAL));
        Happen(SKILL_USE, (int)shot.UsedSkill);
        if (shot.IsLost) Happen(OB, stroke.Number);
        if (shot.IsPutting) return;
        Happen(golfer.IsSkillUse(SKILL.OVERSWINGSHOT) ? POWER_SHOT_USE : POWER_SHOT_FAIL, stroke.Number);
        if (FieldEventConferrerManager.Instance is not { } boxes) return;
        if (boxes.IsSkillElsewhere(CPhysics.Instance.GetFirstTerrainBoundPos())) Happen(SPOT_POINT_TOUCH_FAIL, stroke.Number);
        if (shot.FoundSkill == SKILL.COUNT && boxes.IsSkillElsewhere(shot.Stop)) Happen(SPOT_POINT_FAIL, stroke.Number);
    }

    void IShotListener.OnRest(CPlayer golfer, ShotResult shot)
    {
        if (HasTasks) Happen(BALL_STOP, stroke.Number);
    }

    /// <summary>As often as its row says, a missed putt never was. More often would keep somebody on the green for ever.</summary>
    /// <returns>Whether the last stroke was such a putt and is to be played again. The player is told why.</returns>
    public bool GivesPuttBack()
    {
        if (!HasTasks || Room.m_tMyPlayer.mRoundingRecords.mRecords is not { IsLastPuttMissed: true } played) return false;
        int number = played.GetLastShotRecord()!.mShotCount;
        if (CurrentActQuestContainer.Values.FirstOrDefault(step => Waits(step, PUTT_FAIL, number)
            && moments.CountOf(step.mID) < step.mCount) is not { } step) return false;
        // not taken back with its stroke
        moments.Add(new ActMoments.Moment(step.mID, CTerrain.Instance.GetHoleIndex(), -moments.CountOf(step.mID)));
        UIWindowManager.Instance?.ShowInstancePopup(step.mDesc);
        return true;
    }

    void Happen(eQUEST_TYPE type, int value)
    {
        if (!HasTasks) return;
        foreach (QuestData task in Tasks)
            if (Waits(task, type, value)) moments.Add(new ActMoments.Moment(task.mID, CTerrain.Instance.GetHoleIndex(), stroke.Number));
        CheckTasks(isOver: false);
    }

    /// <summary>A stroke's number of 0 stands for any stroke.</summary>
    static bool Waits(QuestData task, eQUEST_TYPE type, int value) => task.mType == type
        && (task.mValue == value || type == BALL_STOP && task.mValue == 0)
        && (task.mHole == 0 || task.mHole == CTerrain.Instance.GetHoleIndex());
}
