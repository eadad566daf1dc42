using NetMessage;
using static Plumefrolic.BuiltInContentController.eBuiltInTutorialHoleInScore;
using static Plumefrolic.INGAME_MISSION_TYPE;

namespace Plumefrolic.Tests;

/// <summary>The panels that only some kinds of rounds have.</summary>
public sealed class PanelTests : WidgetTest
{
    T CreatePanel<T>(string template) where T : class =>
        ResourceLoader.LoadPrefab(Q4.PathData.UI_PREFAB_PATH + template)!.Create(MainCanvas).Get<T>()!;

    [Theory]
    [InlineData(SCORE, 5, 2, 0f, "2/5")]
    [InlineData(SCORE, 0, 30, 0f, "30.0%/80.0%")]
    [InlineData(SHOT_AVERAGE, 10, 2, 7f, "3.8yd/10.9yd")]
    [InlineData(SHOT_AVERAGE, 5, 0, 0f, "0.0yd/5.5yd")]
    public void A_mission_shows_its_progress(INGAME_MISSION_TYPE type, int requiredCount, int count, float accumulated, string text)
    {
        var mission = new InGameMissionBase(new InGameMissionData { missionType = type, missionCount = requiredCount, missionRate = 80 })
        {
            missionProgressCount = count, missionAccumulateCount = accumulated,
        };
        CUnitManager.Instance.SetOptionDirty(useYards: true);
        Assert.Equal(text, UIIngamePlayQuestMissionInfo.GetProgressText(mission));
    }

    [Fact]
    public void Balls_that_lie_farther_from_the_pin_win_fewer_stars()
    {
        UI_NameCardMinigame card = CreatePanel<UI_NameCardMinigame>("UI_NameCardMiniGame");
        card.SetSliderValue([20f, 5f, 10f]);
        float width = card.learningModeSlider.Rect.Size.X;
        Assert.Equal([0.2f, 0.4f, 0.8f], card.starsRectTransforms.Select(star => MathF.Round(star.AnchoredPosition.X / width, 3)));
        card.SetStar(8f);
        Assert.Equal([false, true, true], card.starsObjects.Select(static star => star.Active));
    }

    [Fact]
    public void Near_pin_balls_add_up_to_the_results_total()
    {
        UI_NameCardMinigame card = CreatePanel<UI_NameCardMinigame>("UI_NameCardMiniGame");
        CUnitManager.Instance.SetOptionDirty(useYards: false);
        card.SetSliderValue([6f, 12f, 30f]);
        for (int ball = 1; ball <= 3; ball++) MinigameManager.Instance.SetRemainDistanceListAsShotNumber(ball, ball + 0.0009f);
        card.SetProgressTotal();
        Assert.Equal(("6.000 m", true), (card.currentTotalRemainText.text, card.starsObjects[0].Active));
    }

    [Theory]
    [InlineData(3, eSCORE.SCORE_BIRDIE, 2)]
    [InlineData(5, eSCORE.SCORE_BIRDIE, 4)]
    [InlineData(4, eSCORE.SCORE_DOUBLEBOGEY, 6)]
    public void The_pass_mark_decides_how_many_strokes_a_hole_may_take(int par, eSCORE passMark, int strokes) =>
        Assert.Equal(strokes, UI_NameCardCutOut.GetMaxStrokes(par, passMark));

    [Fact]
    public void A_ball_beside_the_cup_ends_the_streak_but_not_the_best()
    {
        BuiltInContentController scores = BuiltInContentController.Instance;
        for (int ball = 0; ball < 3; ball++) scores.AddBuiltInTutorialMyHoleInScore();
        scores.ResetSuccesiveHoleInCount();
        scores.AddBuiltInTutorialMyHoleInScore();
        Singletons.DeleteAll();
        Assert.Equal([3, 1, 4], Enumerable.Range((int)myBest, 3).Select(static kind =>
            BuiltInContentController.Instance.GetBuiltInTutorialHoleInScore((BuiltInContentController.eBuiltInTutorialHoleInScore)kind)));
    }

    [Fact]
    public void The_first_holes_board_lifts_the_player_above_those_he_beat()
    {
        UI_NameCardGroupBuiltInTutorial board = CreatePanel<UI_NameCardGroupBuiltInTutorial>("UI_NameCard_BuiltIn");
        board.Init();
        Assert.Equal(["first", "second", "third", "myBest"], GetOrder());
        for (int ball = 0; ball < 4; ball++) BuiltInContentController.Instance.AddBuiltInTutorialMyHoleInScore();
        board.Refresh(force: false);
        Assert.Equal(["first", "second", "myBest", "third"], GetOrder());

        IEnumerable<string> GetOrder() =>
            board.Object.GetAllInChildren<UI_NameCardBuiltInTutorial>(includeHidden: true).Select(static card => $"{card.ScoreType}");
    }

    [Fact]
    public void Computer_golfers_play_for_their_own_side()
    {
        RoomManager room = RoomManager.Instance;
        room.AddPlayer(new NetAIPlayer(eCHAR_TYPE.D02, 1) { m_eTeamType = NetAIPlayer.NPC_TEAM_TYPE.ALLY });
        room.AddPlayer(new NetAIPlayer(eCHAR_TYPE.D04, 2) { m_eTeamType = NetAIPlayer.NPC_TEAM_TYPE.ENEMY });
        UI_NameCardGroupTeam cards = CreatePanel<UI_NameCardGroupTeam>("UI_NameCardTeam");
        cards.Init();
        Assert.Equal([true, false],
            cards.Object.GetAllInChildren<UI_NameCardTeam>(includeHidden: true).Select(static card => card.m_sAlly.Active));
    }

    [Fact]
    public void The_others_cards_fold_away_and_the_players_own_stays()
    {
        RoomManager room = RoomManager.Instance;
        room.AddMyPlayer();
        UI_NameCardGroup cards = CreatePanel<UI_NameCardGroup>("UI_NameCardSingle");
        cards.Init();
        Assert.False(cards.m_Fold!.Active); // there are no other players yet
        room.AddPlayer(new NetAIPlayer(eCHAR_TYPE.D02, 1));
        room.AddPlayer(new NetAIPlayer(eCHAR_TYPE.D04, 2));
        cards.Init();
        Assert.Equal((true, 3), (cards.m_Fold.Active, CountVisibleCards()));
        cards.Toggle();
        Assert.Equal(1, CountVisibleCards());
        cards.Toggle();
        Assert.Equal(3, CountVisibleCards());

        int CountVisibleCards() => cards.Object.GetAllInChildren<UI_NameCard>(includeHidden: true).Count(static card => card.Object.Active);
    }
}
