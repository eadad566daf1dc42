using Engine;
using Plumefrolic.Pilot;
using Q4;

namespace Plumefrolic.Tests;

public sealed class OpeningTests : IDisposable
{
    readonly GamePilot pilot = new(new PilotOptions(), static _ => { });

    public void Dispose() => pilot.Dispose();

    static bool IsFilmShown => CSceneMgr.Instance.CurrentScene is SceneOpening { IsLoadCompleted: true };

    static bool IsLoginShown => UI_Login.Instance is { m_btnLogin.Active: true };

    /// <summary>The film shows the golfer it is about. The key that ends it must not open a question.</summary>
    [Fact]
    public void A_press_reveals_the_button_that_ends_a_golfers_film()
    {
        pilot.StartServer();
        CommonSteps.EnterLobby(pilot, NetMessage.eCHAR_TYPE.D01, "Larks");
        bool hasEnded = false;
        UIWindowManager windows = UIWindowManager.Instance!;
        windows.ShowPopupVideoPlayer(CinematicMovieManager.Instance.GetMatchMovieName(NetMessage.eCHAR_TYPE.D03),
            NetMessage.eCHAR_TYPE.D03, () => hasEnded = true);
        pilot.WaitSeconds(1f);
        Assert.Contains(Scenes.FindAll<CPlayerOutGame>(), static golfer => golfer.mCharType == NetMessage.eCHAR_TYPE.D03);
        for (int pressCount = 0; pressCount < 2; pressCount++) pilot.Press(Key.Back);
        pilot.WaitSeconds(2.2f);
        pilot.Press(Key.Back);
        pilot.WaitSeconds(0.5f);
        Assert.False(hasEnded);
        pilot.Tap("VideoPopup/OnClickSkip");
        pilot.WaitSeconds(0.5f);
        Assert.True(hasEnded);
        Assert.False(windows.ExistPopup);
    }

    /// <summary>The player has closed the window by mistake, and stays.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Keys_answer_the_question_above_a_film_or_an_episode(bool isEpisode)
    {
        pilot.EnterLobby();
        bool hasEnded = false;
        UIWindowManager windows = UIWindowManager.Instance!;
        UIPopupBase popup = (isEpisode ? windows.ShowMainEpisodePopup("STORY_00", () => hasEnded = true)
            : windows.ShowPopupVideoPlayer(CinematicMovieManager.Instance.GetMatchMovieName(NetMessage.eCHAR_TYPE.D03),
                NetMessage.eCHAR_TYPE.D03, () => hasEnded = true))!;
        pilot.WaitSeconds(1f);
        UIManager.Instance!.AllBlockInteractableQ4Button(true); // as guides do
        Loop.RequestClose();
        pilot.WaitSeconds(0.5f);
        int shownLines = (popup as UI_MainEpisodePopup)?.ShownTextCount ?? 0;
        for (int pressCount = 0; pressCount < 3; pressCount++) pilot.Press(Key.Enter);
        Assert.Equal((false, shownLines), (hasEnded, (popup as UI_MainEpisodePopup)?.ShownTextCount ?? 0));
        pilot.Press(Key.Back);
        pilot.WaitUntil("the question is gone", () => windows.GetPopup<UIPopupQuit>() is null);
        Assert.False(hasEnded);
        if (!isEpisode) Assert.NotNull(Camera.All[^1].Object.GetInParents<OpeningFilm>()); // the lobby stays hidden behind it
    }

    [Fact]
    public void A_new_game_opens_with_a_hole_and_a_film_that_can_be_skipped_and_replayed()
    {
        QuestManager.ShouldSkipGuides = false;
        pilot.StartServer();
        CommonSteps.StartProgram(pilot);
        CommonSteps.LeaveFirstHole(pilot);
        pilot.WaitUntil("the film begins", static () => IsFilmShown);
        pilot.WaitSeconds(3.2f);
        for (int pressCount = 0; pressCount < 2; pressCount++) pilot.Press(Key.Back);
        pilot.WaitUntil("the login is shown", static () => IsLoginShown);
        Assert.False(UIWindowManager.Instance!.ExistPopup); // the key must not ask whether to leave the game

        pilot.Quit();
        CommonSteps.StartProgram(pilot);
        pilot.WaitUntil("the login or a film is shown", static () => IsFilmShown || IsLoginShown);
        Assert.True(IsLoginShown);
        pilot.WaitSeconds(0.5f);
        pilot.Tap("OnClickCinematicPlay");
        pilot.WaitUntil("the film begins again", static () => IsFilmShown);
        pilot.WaitUntil("it ends by itself", static () => IsLoginShown, 30f);
        Assert.Empty(pilot.Errors);
    }
}
