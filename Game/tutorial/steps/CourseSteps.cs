using System.Numerics;

namespace Plumefrolic;

/// <summary>Steps that show marks on the course, and check where the player aims or where the ball has come to rest.</summary>
static class CourseSteps
{
    /// <summary>Shorter putts have no direction.</summary>
    const float MinPuttLength = 0.01f;

    public static void Show(TutorialStep step)
    {
        if (LessonMarks.Find(step.Values[0]) is not { } mark) return;
        mark.Active = true;
        step.Complete();
    }

    /// <summary>Shows a mark at the position of another object.</summary>
    public static void ShowAt(TutorialStep step)
    {
        if (LessonMarks.Find(step.Values[0]) is not { } mark || SceneObject.Find(step.Values[1]) is not { } target) return;
        mark.Active = true;
        mark.Transform.Position = target.Transform.Position;
        step.Complete();
    }

    /// <summary>Shows an arrow from the player's aim to the correct one.</summary>
    public static void ShowArrow(TutorialStep step)
    {
        if (!step.Values.TryRead(2, out float maxLength) || SceneObject.Find(step.Values[1]) is not { } target) return;
        if (LessonMarks.Find(step.Values[0])?.Get<QuestGuideOfTarget>() is not { } arrow) return;
        (arrow.TargetTransform, arrow.MaxSize) = (target.Transform, maxLength);
        arrow.Object.Active = true;
        step.Complete();
    }

    public static void Hide(TutorialStep step)
    {
        if (LessonMarks.Find(step.Values[0]) is not { } mark) return;
        mark.Active = false;
        step.Complete();
    }

    /// <summary>Makes a mark follow the aim. It is as large as the area in which a nice or a perfect shot can land.</summary>
    public static void AttachToAim(TutorialStep step)
    {
        if (LessonMarks.Find(step.Values[0]) is not { } mark) return;
        (Quests.TargetAttachObject, Quests.TargetAreaType) = (mark, step.Values[1]);
        step.Complete();
    }

    public static void DetachFromAim(TutorialStep step)
    {
        Quests.ClearTargetAttachData();
        step.Complete();
    }

    public static void CheckLie(TutorialStep step)
    {
        if (!step.Values.TryReadEnum(0, out eTERRAIN_TYPE requiredTerrain) || CPlayerManager.CurPlayerInstance() is not { } golfer) return;
        step.Branch(Terrain.GetTerrainType(golfer.GetBallPos()) == requiredTerrain, elseField: 1);
    }

    public static void CheckBallNearMark(TutorialStep step)
    {
        if (SceneObject.Find(step.Values[0]) is { } mark && step.Values.TryRead(1, out float radius))
            step.Branch(IsBallAt(mark, radius), elseField: 2);
    }

    /// <summary>Checks whether the ball is on a mark, which is as wide as the area.</summary>
    public static void CheckBallInMark(TutorialStep step)
    {
        if (SceneObject.Find(step.Values[0]) is { } mark) step.Branch(IsBallAt(mark, mark.Transform.LocalScale.X / 2f), elseField: 1);
    }

    static bool IsBallAt(SceneObject mark, float radius) => CPlayerManager.CurPlayerInstance() is { } golfer
        && Vector3.Distance(golfer.GetBallPos(), mark.Transform.Position) <= radius;

    /// <summary>Waits until the player aims at a mark. This may already have happened while the teacher spoke.</summary>
    public static void WaitForAim(TutorialStep step)
    {
        if (SceneObject.Find(step.Values[0]) is not { } mark || !step.Values.TryRead(1, out float radius)
            || Target.Instance is not { } target)
            return;
        target.TargetPositionCallback += OnAimMoved;
        step.AddCleanup(() => target.TargetPositionCallback -= OnAimMoved);
        OnAimMoved(target.Transform.Position);

        void OnAimMoved(Vector3 aim)
        {
            if (CUtil.GetDistXZ(mark.Transform.Position, aim) > radius) return;
            UIManager.Instance?.ForceTouchRelease();
            step.Complete();
        }
    }

    /// <summary>Waits until the putting line roughly follows a mark, which it may already do, and then aligns it exactly.</summary>
    public static void WaitForPuttingLine(TutorialStep step)
    {
        StepValues values = step.Values;
        if (SceneObject.Find(values[0])?.Transform is not { } guide || CPuttingLine.Instance is not { } line) return;
        if (!values.TryRead(1, out float angle) || !values.TryRead(2, out float distance)) return;
        line.PuttingGuideLineInfoCallback += OnLineMoved;
        step.AddCleanup(() => line.PuttingGuideLineInfoCallback -= OnLineMoved);
        if (CPlayerManager.CurPlayerInstance() is { } golfer && Target.Instance is { } target)
            OnLineMoved(golfer.GetBallPos(), target.Transform.Position);

        void OnLineMoved(Vector3 ball, Vector3 aim)
        {
            if (!RoundCamera.IsFixedCam || !IsAlong(guide, aim - ball, angle, distance)) return;
            step.OnExit(); // stops listening, because the aim is moved below
            Vector3 end = ball + guide.Forward * guide.LocalScale.Z;
            Target.Instance?.SetPosition(end);
            UIManager.Instance?.ForceTouchRelease();
            step.Complete();
        }
    }

    static bool IsAlong(Transform guide, Vector3 putt, float angle, float distance)
    {
        putt.Y = 0f;
        float length = putt.Length();
        if (length < MinPuttLength || MathF.Abs(length - guide.LocalScale.Z) >= distance) return false;
        float cosine = Math.Clamp(Vector3.Dot(guide.Forward, putt / length), -1f, 1f);
        return MathF.Acos(cosine) * CConst.R2D < angle;
    }

    /// <summary>Places the ball on a mark for the next shot.</summary>
    public static void PlaceBall(TutorialStep step)
    {
        if (LessonMarks.Find(step.Values[0]) is not { } mark || CPlayerManager.MyPlayerInstance() is not { } golfer) return;
        if (golfer.GetNetPlayer()?.mRoundingRecords.mRecords.GetLastShotRecord() is not { } last) return;
        last.CurBallPos = Terrain.GetTerrainHeightPosition(mark.Transform.Position) + Vector3.UnitY * CConst.BALL_RADIUS;
        golfer.SetNextShot(isMulligan: false);
        step.Complete();
    }
}
