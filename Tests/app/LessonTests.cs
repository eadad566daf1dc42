using NetMessage;
using Plumefrolic.Pilot;
using static Plumefrolic.Pilot.Purse;

namespace Plumefrolic.Tests;

public sealed class LessonTests : IDisposable
{
    readonly GamePilot pilot = new(new PilotOptions(), _ => { });

    [Fact]
    public void A_missed_lesson_is_played_again_and_then_pays_once()
    {
        pilot.StartServer();
        Newcomer.EnterLobby(pilot, eCHAR_TYPE.D01, "Pupils");
        uint gold = Gold;
        for (int time = 0; time < 2; time++)
        {
            CEngine.Instance!.StartTutorialTipPlay(101);
            Assert.Equal(2 - time, Pupil.Learn(pilot, 101, failFirst: time == 0));
            Assert.Equal(gold + 200, Gold);
            pilot.Tap("OnClickExit");
            pilot.Wait("the lobby is back", static () => GamePilot.IsInLobby, 60f);
        }
        Assert.Empty(pilot.Errors);
    }

    /// <summary>Their fields lie on holes whose tees may be moved.</summary>
    [Fact]
    public void Whoever_does_what_the_teacher_says_soon_learns_it()
    {
        pilot.StartServer();
        Newcomer.EnterLobby(pilot, eCHAR_TYPE.D01, "Pupils");
        CEngine.Instance!.StartTutorialTipPlay(102);
        for (uint lesson = 102; lesson != 0; lesson = StoryManager.Instance.GetTutorialAct(lesson)!.mNextStage)
        {
            Assert.InRange(Pupil.Learn(pilot, lesson), 1, 4);
            if (StoryManager.Instance.GetTutorialAct(lesson)!.mNextStage != 0) pilot.Tap("OnClickNext");
        }
    }

    public void Dispose() => pilot.Dispose();
}
