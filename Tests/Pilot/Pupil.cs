/*
 * Plays one lesson to its end by reacting to what the game shows. After the lesson has begun,
 * Learn loops: it reads on while the teacher speaks, aims and swings once the golfer has been
 * ready for over a second and the camera is fixed, and otherwise lets a frame pass. The loop ends
 * when the result window opens, or with an exception when LessonTime has run out.
 */
using System.Numerics;
using Engine;
using pv;
using Q4;

namespace Plumefrolic.Pilot;

/// <summary>Takes lessons as a player would: reads, aims where the teacher says, and swings.</summary>
public static class Pupil
{
    const float LessonTime = 90f;

    /// <summary>
    /// Maps a lesson to the name of its mark. The ending matters, as Aim uses a name in LINE only
    /// for putts; a lesson without an entry, such as 102, is swung with the aim left as it is.
    /// </summary>
    static readonly Dictionary<uint, string> Marks = new()
    {
        [101] = "AIM_RING", [103] = "ACCURACY_RING", [104] = "PUTT_LINE", [105] = "WIND_KITE", [106] = "SLOPE_LINE",
    };

    /// <summary>How many degrees a deliberately failed swing aims beside the mark.</summary>
    const float Aside = 25f;

    static CPlayer Golfer => CPlayerManager.MyPlayerInstance()!;

    static bool IsLearned => UIWindowManager.Instance?.GetPopup<UIGameTipResult>() is not null;

    /// <param name="failFirst">Whether to miss once, to read the teacher's reaction.</param>
    /// <returns>The number of swings.</returns>
    public static int Learn(GamePilot pilot, uint lesson, bool failFirst = false)
    {
        pilot.Until($"lesson {lesson} begins",
            () => StoryManager.Instance.mCurAct == lesson && CPlayerManager.MyPlayerInstance() is { PlayerState: PLAYERSTATE.PS_AIM }, 60f);
        pilot.Seconds(2f);
        pilot.Picture($"{lesson}");
        int swings = 0;
        // One limit for all swings and speeches of the lesson together, counted from after its
        // introduction.
        float end = Clock.Time + LessonTime;
        while (!IsLearned)
        {
            if (Clock.Time > end) throw new PilotFault($"Lesson {lesson} isn't learned: {Describe()}");
            if (SceneObject.Find("speakerRoot") is not null) Read(pilot);
            else if (Golfer.PlayerState == PLAYERSTATE.PS_AIM && Golfer.GetStateTime() > 1f && CameraManager.Instance.IsFixedCam)
            {
                Aim(lesson);
                // Speech may have opened during aiming, so it is read before any swing.
                if (SceneObject.Find("speakerRoot") is not null) continue;
                // Comes after Aim, which would otherwise overwrite the turn, and only before the
                // first swing, so that the next one can succeed.
                if (failFirst && swings == 0) Target.Instance!.RotateTarget(Aside);
                Swing(pilot);
                swings++;
            }
            pilot.Step();
        }
        pilot.Seconds(1.5f);
        pilot.Wait("the server has answered", static () => !UIManager.Instance!.IsUITouchBlock);
        pilot.Picture($"{lesson}-learned");
        return swings;
    }

    static string Describe() =>
        $"{Golfer.PlayerState}, step {QuestManager.Instance.CurrentQuestData?.mID}, {QuestManager.Instance.IsPlayingTutorial}";

    static void Read(GamePilot pilot)
    {
        pilot.Seconds(0.3f);
        pilot.ReadOn();
    }

    /// <summary>Aims where the teacher wants the ball to go.</summary>
    static void Aim(uint lesson)
    {
        // Leaves the target alone if the lesson has no mark, the mark is not found, or it doesn't
        // suit the shot: in lesson 104, PUTT_LINE is ignored until the golfer is putting.
        if (!Marks.TryGetValue(lesson, out string? name) || LessonMarks.Find(name) is not { } mark
            || Golfer.IsPutting() != name.EndsWith("LINE", StringComparison.Ordinal)) return;
        Vector3 aim = mark.Transform.Position;
        // For a line, the aim lies ahead of the mark's position by its Z scale: with a scale of 4,
        // it is 4 units along its forward direction.
        if (Golfer.IsPutting()) aim += mark.Transform.Forward * mark.Transform.LocalScale.Z;
        Target.Instance!.SetPosition(aim);
    }

    static void Swing(GamePilot pilot)
    {
        ScriptedGolfer.Swing(pilot);
        // Needed before the next wait, which accepts PS_AIM and would end at once while the golfer
        // still stands in that state.
        pilot.Wait("the ball is on its way", static () => Golfer.PlayerState is not PLAYERSTATE.PS_AIM);
        // The result window also ends the wait, whatever state the golfer is in by then.
        pilot.Wait("the ball rests", static () => IsLearned || Golfer.PlayerState is PLAYERSTATE.PS_AIM or >= PLAYERSTATE.PS_SHOTEND, 60f);
        pilot.Seconds(0.5f);
    }
}
