using System.Numerics;
using static pv.CConst;

namespace Plumefrolic;

/// <summary>Finds the boxes that a golfer's ball picks up, and shows them at the right time.</summary>
public sealed class BoxPickups(CPlayer golfer)
{
    /// <summary>The minimum time in seconds between the opening of a box and the end of the shot.</summary>
    const float MinBoxTime = 2f;

    /// <summary>Searches each new part of the path for boxes as soon as it is computed.</summary>
    internal static void ComputeTrace(CPhysics physics, float seconds)
    {
        if (physics.m_bBallTraceEnd) return;
        int computed = physics.m_nBallTraceOffset;
        physics.UpdatePhysics(false, seconds);
        if (FieldEventConferrerManager.Instance is not { } boxes) return;
        boxes.RefreshSelectItem(computed, physics.m_nBallTraceOffset);
        boxes.RefreshSelectCourseSkill(computed, physics.m_nBallTraceOffset);
        if (physics.m_bBallTraceEnd)
            boxes.OpenItemBoxBefore((int)(physics.m_nBallTraceOffset - MinBoxTime / S_UNIT_SEC), physics.GetCurTraceOffset());
    }

    /// <summary>Updates the boxes for the visible part of the path since the given sample.</summary>
    internal static void ShowBoxes(FieldEventConferrerManager boxes, CPhysics physics, int shownSample, bool hadBounced)
    {
        if (WasReached(boxes.ItemGetTraceIndex)) boxes.FlyBallMove(FieldEventConferrer.TYPE.ITEM);
        if (WasReached(boxes.CourseSkillTraceIndex)) boxes.FlyBallMove(FieldEventConferrer.TYPE.COURSESKILL);
        if (!hadBounced && physics.IsAfterFirstTerrainBound()) boxes.FirstBoundBallMove();

        bool WasReached(int sample) => sample > shownSample && sample <= physics.GetCurTraceOffset();
    }

    /// <summary>
    /// Whether nothing is left to show. After the ball has stopped, the golfer waits until an opened box has shown its contents.
    /// </summary>
    internal static bool AreBoxesIdle()
    {
        if (FieldEventConferrerManager.Instance is not { } boxes || boxes.IsIdle) return true;
        if (boxes.State != FieldEventConferrer.STATE.GET) boxes.StopBallMove();
        return boxes.IsIdle;
    }

    /// <summary>
    /// Opens the box for another player's shot. Its contents arrive in a message or a recording, and the box is gone on that player's next
    /// turns.
    /// </summary>
    internal void OpenBoxForRemoteShot(Vector3 restPosition)
    {
        if (FieldEventConferrerManager.Instance?.RefreshSelectSkill(restPosition) == true)
            golfer.GetNetPlayer()?.mRoundingRecords.mRecords.mGetSkillThisHole = true;
    }

    /// <summary>Gives the golfer the contents of all boxes that the shot has picked up, before anything is shown.</summary>
    internal void CollectBoxes(Vector3 restPosition)
    {
        if (FieldEventConferrerManager.Instance is not { } boxes || golfer.GetNetPlayer() is not { } participant) return;
        if (boxes.RefreshSelectSkill(restPosition) && boxes.SelectSkill(golfer) is { } found)
        {
            Room.Host.OnSkillFound(found.m_eSkill);
            participant.mRoundingRecords.IncreaseSpecialSkillGetCount();
            golfer.FoundSkills.StoreFoundSkill(found.m_eSkill);
            int slot = golfer.FoundSkills.GetSpecialSkill(found.m_eSkill, thishole: true);
            PlayerActions.Send(golfer.mVexaID, PLAYERACTION.GETSPECIALSKILL, participant.GetSpecialSkillHave(0),
                participant.GetSpecialSkillHave(1),
                slot);
        }
        if (boxes.ItemGetTraceIndex > 0)
        {
            Room.Host.OnBoxFound();
            participant.AcquireFieldItemInCurrentHole();
        }
        if (boxes.CourseSkillTraceIndex > 0) participant.AcquireCourseSkillInCurrentHole();
    }
}
