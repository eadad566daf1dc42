/*
 * Plays a lesson in a loop that looks at the game afresh on each turn: it touches away speech if
 * there is some, otherwise aims and swings once the golfer is ready, until the result window
 * opens. PlayLesson doesn't start the lesson, but waits for it to begin. It also leaves the result
 * window open, and while that stays, another lesson would count as passed.
 */
using System.Numerics;
using Engine;
using pv;
using Q4;

namespace Plumefrolic.Pilot;

/// <summary>Takes lessons as a player would: reads, aims where the teacher says, and swings.</summary>
public static class LessonPlayer
{
    /// <summary>
    /// Game time, counted from the first picture and not from the wait for the lesson to begin.
    /// </summary>
    const float MaxLessonSeconds = 90f;

    /// <summary>
    /// The mark to aim at in each lesson. A lesson without an entry, such as 102, is swung with the
    /// aim that the game has set. The ending LINE matters: AimAtMark uses such marks only for
    /// putts, and the others only for other swings.
    /// </summary>
    static readonly Dictionary<uint, string> AimMarks = new()
    {
        [101] = "AIM_RING", [103] = "ACCURACY_RING", [104] = "PUTT_LINE", [105] = "WIND_KITE", [106] = "SLOPE_LINE",
    };

    /// <summary>How many degrees a deliberately failed swing aims beside the mark.</summary>
    const float MissAngle = 25f;

    static CPlayer Golfer => CPlayerManager.MyPlayerInstance()!;

    static bool IsLessonPassed => UIWindowManager.Instance?.GetPopup<UIGameTipResult>() is not null;

    /// <param name="failFirst">Whether to miss once, to read the teacher's reaction.</param>
    /// <returns>The number of swings.</returns>
    public static int PlayLesson(GamePilot pilot, uint lesson, bool failFirst = false)
    {
        pilot.WaitUntil($"lesson {lesson} begins",
            () => StoryManager.Instance.mCurAct == lesson && CPlayerManager.MyPlayerInstance() is { PlayerState: PLAYERSTATE.PS_AIM }, 60f);
        pilot.WaitSeconds(2f);
        pilot.TakePicture($"{lesson}");
        int swings = 0;
        float end = Clock.Time + MaxLessonSeconds;
        while (!IsLessonPassed)
        {
            if (Clock.Time > end) throw new PilotException($"Lesson {lesson} isn't learned: {Describe()}");
            if (SceneObject.Find("speakerRoot") is not null) ReadLine(pilot);
            else if (Golfer.PlayerState == PLAYERSTATE.PS_AIM && Golfer.GetStateTime() > 1f && CameraManager.Instance.IsFixedCam)
            {
                AimAtMark(lesson);
                // Moving the target can make the teacher speak, so the swing waits until the next
                // turn has read the line.
                if (SceneObject.Find("speakerRoot") is not null) continue;
                // Turned after aiming, since AimAtMark would set the target back on the mark.
                if (failFirst && swings == 0) Target.Instance!.RotateTarget(MissAngle);
                Swing(pilot);
                swings++;
            }
            pilot.Step();
        }
        pilot.WaitSeconds(1.5f);
        pilot.WaitSilently("the server has answered", static () => !UIManager.Instance!.IsUITouchBlock);
        pilot.TakePicture($"{lesson}-learned");
        return swings;
    }

    static string Describe() =>
        $"{Golfer.PlayerState}, step {QuestManager.Instance.CurrentQuestData?.mID}, {QuestManager.Instance.IsPlayingTutorial}";

    static void ReadLine(GamePilot pilot)
    {
        pilot.WaitSeconds(0.3f);
        pilot.ContinueTalk();
    }

    /// <summary>Aims where the teacher wants the ball to go.</summary>
    static void AimAtMark(uint lesson)
    {
        if (!AimMarks.TryGetValue(lesson, out string? name) || LessonMarks.Find(name) is not { } mark
            || Golfer.IsPutting() != name.EndsWith("LINE", StringComparison.Ordinal)) return;
        Vector3 aim = mark.Transform.Position;
        // A line's target lies along its forward direction, as far from its position as its Z
        // scale: 6 units for a scale of 6.
        if (Golfer.IsPutting()) aim += mark.Transform.Forward * mark.Transform.LocalScale.Z;
        Target.Instance!.SetPosition(aim);
        // With a default putt of 10, distances from 9 to just below 11 pass.
        if (Golfer.IsPutting() && CUtil.GetDistXZ(Golfer.GetBallPos(), aim) / CGauge.Instance.m_fDefaultPuttDist is < 0.9f or >= 1.1f)
            throw new PilotException($"The teacher of lesson {lesson} wants a putt whose arrows are red");
    }

    static void Swing(GamePilot pilot)
    {
        ScriptedGolfer.Swing(pilot);
        // Without this wait, the next one could end at once, because it also accepts a golfer who
        // is aiming.
        pilot.WaitSilently("the ball is on its way", static () => Golfer.PlayerState is not PLAYERSTATE.PS_AIM);
        // Relies on the order of PLAYERSTATE: every state from PS_SHOTEND on counts as rest.
        pilot.WaitSilently("the ball rests", static () => IsLessonPassed || Golfer.PlayerState is PLAYERSTATE.PS_AIM
            or >= PLAYERSTATE.PS_SHOTEND, 60f);
        pilot.WaitSeconds(0.5f);
    }
}
