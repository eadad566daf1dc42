using System.Numerics;
using static pv.CConst;

namespace Plumefrolic;

/// <summary>What a golfer's ball finds on its way, and when that is seen.</summary>
public sealed class BoxHunt(CPlayer golfer)
{
    static CPlayerActionManager Relay => CPlayerActionManager.Instance;

    /// <summary>A box is opened at least so many seconds of the shot before its end.</summary>
    const float BoxTime = 2f;

    /// <summary>Every stretch of the way is searched for boxes as it becomes known.</summary>
    internal static void ComputeTrace(CPhysics physics, float seconds)
    {
        if (physics.m_bBallTraceEnd) return;
        int computed = physics.m_nBallTraceOffset;
        physics.UpdatePhysics(false, seconds);
        if (FieldEventConferrerManager.Instance is not { } boxes) return;
        boxes.RefreshSelectItem(computed, physics.m_nBallTraceOffset);
        boxes.RefreshSelectCourseSkill(computed, physics.m_nBallTraceOffset);
        if (physics.m_bBallTraceEnd)
            boxes.TakeItemBefore((int)(physics.m_nBallTraceOffset - BoxTime / S_UNIT_SEC), physics.GetCurTraceOffset());
    }

    /// <summary>The boxes follow what is seen of the ball since a sample of its way.</summary>
    internal static void ShowBoxes(FieldEventConferrerManager boxes, CPhysics physics, int shown, bool bounced)
    {
        if (IsPassed(boxes.ItemGetTraceIndex)) boxes.FlyBallMove(FieldEventConferrer.TYPE.ITEM);
        if (IsPassed(boxes.CourseSkillTraceIndex)) boxes.FlyBallMove(FieldEventConferrer.TYPE.COURSESKILL);
        if (!bounced && physics.IsAfterFirstTerrainBound()) boxes.FirstBoundBallMove();

        bool IsPassed(int sample) => sample > shown && sample <= physics.GetCurTraceOffset();
    }

    /// <summary>The ball rests; the golfer waits until an opened box has shown what it held.</summary>
    internal static bool AreBoxesQuiet()
    {
        if (FieldEventConferrerManager.Instance is not { } boxes || boxes.IsQuiet) return true;
        if (boxes.State != FieldEventConferrer.STATE.GET) boxes.StopBallMove();
        return boxes.IsQuiet;
    }

    /// <summary>
    /// What somebody else finds in a box is told by a message or a recording. Here the box is only seen to open, and is gone on his next
    /// turns.
    /// </summary>
    internal void SeeBoxOpen(Vector3 stop)
    {
        if (FieldEventConferrerManager.Instance?.RefreshSelectSkill(stop) == true)
            golfer.GetNetPlayer()?.mRoundingRecords.mRecords.mGetSkillThisHole = true;
    }

    /// <summary>What the shot has picked belongs to the golfer at once, before anybody sees it.</summary>
    internal void TakeBoxes(Vector3 stop)
    {
        if (FieldEventConferrerManager.Instance is not { } boxes || golfer.GetNetPlayer() is not { } participant) return;
        if (boxes.RefreshSelectSkill(stop) && boxes.SelectSkill(golfer) is { } found)
        {
            Room.Host.SkillFound(found.m_eSkill);
            participant.mRoundingRecords.IncreaseSpecialSkillGetCount();
            golfer.Found.NoteFound(found.m_eSkill);
            int slot = golfer.Found.GetSpecialSkill(found.m_eSkill, thishole: true);
            Relay.Send(golfer.mVexaID, PLAYERACTION.GETSPECIALSKILL, participant.GetSpecialSkillHave(0), participant.GetSpecialSkillHave(1),
                slot);
        }
        if (boxes.ItemGetTraceIndex > 0)
        {
            Room.Host.BoxFound();
            participant.AcquireFieldItemInCurrentHole();
        }
        if (boxes.CourseSkillTraceIndex > 0) participant.AcquireCourseSkillInCurrentHole();
    }
}
