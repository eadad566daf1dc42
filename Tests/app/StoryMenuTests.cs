using Engine;
using NetMessage;
using Plumefrolic.Pilot;
using Q4;

namespace Plumefrolic.Tests;

/// <summary>How a chapter of the story begins in the lobby.</summary>
public sealed class StoryMenuTests : IDisposable
{
    readonly GamePilot pilot = new(new PilotOptions(), static _ => { });

    static UIWindowManager Windows => UIWindowManager.Instance!;

    static bool IsScenePlaying => CInGameDramaStarter.Instance is { IsPlaying: true };

    public void Dispose() => pilot.Dispose();

    void EnterStory()
    {
        pilot.StartServer();
        CommonSteps.EnterLobby(pilot, eCHAR_TYPE.D01, "Larks");
        pilot.WaitSeconds(1f);
        pilot.Tap("OnClickStory");
        pilot.WaitUntil("the chapters are there", static () => Windows.CurrentMenuBase is UI_GameMode);
        pilot.WaitSeconds(1f);
    }

    void ReopenStory()
    {
        Windows.ChangeMenu(eMENU_MODE.LOBBY);
        pilot.WaitSeconds(1f);
        Windows.ChangeMenu(eMENU_MODE.STORY_MODE_CHAPTER_INFO);
    }

    /// <summary>Otherwise, the player would have to hear it all again after making room.</summary>
    [Fact]
    public void A_full_bag_is_reported_before_the_chapter()
    {
        EnterStory();
        for (int i = 0; !InventoryManager.Instance.IsFullGearInventory(); i++)
            InventoryManager.Instance.SetServerGearItem(new GEARITEM { itemUniqueId = 1000 + i, itemId = 410011 }, isNew: false);
        pilot.Tap("OnClickPlay");
        pilot.WaitUntil("the player is told", static () => Windows.GetPopup<UIMessageBoxOK>() is not null);
        Assert.False(IsScenePlaying);
    }

    /// <summary>A message would unblock all touches, and a friend's invitation would wait behind the picture.</summary>
    [Fact]
    public void Nothing_leads_away_from_a_playing_chapter()
    {
        EnterStory();
        pilot.Tap("OnClickPlay");
        pilot.WaitUntil("the chapter begins", static () => IsScenePlaying);
        Assert.True(FriendlyMatchManager.Instance.IsImPossibleFriendlyMatchPlay());
        pilot.WaitSeconds(4f);
        Windows.ShowMessagePopup("SHARED_ROUND_OVER");
        pilot.WaitSeconds(1f);
        pilot.Press(Key.Back);
        pilot.WaitUntil("the message is closed", static () => !Windows.ExistPopup);
        pilot.Press(Key.Back);
        pilot.WaitSeconds(1f);
        Assert.Equal((true, true), (IsScenePlaying, Windows.CurrentMenuBase is UI_GameMode));
    }

    /// <summary>Otherwise, the name would stay until its time is up, as if the button had done nothing.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Skipping_a_chapter_skips_its_title_too(bool usesKey)
    {
        EnterStory();
        pilot.Tap("OnClickPlay");
        pilot.WaitUntil("the chapter's name is shown", static () => Windows.GetPopup<UI_InstanceBg>() is { IsEntered: true }, 20f);
        Assert.True(GetDrawingOrder(Windows.GetPopup<UI_InstanceBg>()!) > GetDrawingOrder(CInGameDramaStarter.Instance!),
            "The scene covers the name.");
        for (int i = 0; i < 2 && usesKey; i++) pilot.Press(Key.Back);
        if (!usesKey) pilot.Tap("OnClickSkip");
        pilot.WaitSeconds(1f);
        Assert.False(IsScenePlaying);

        static int GetDrawingOrder(Component component) => component.Object.GetInParents<UICanvas>()!.Order;
    }

    /// <summary>
    /// After a restart, the program doesn't know which scenes it has shown. Those of the first tee would play a drive from the green.
    /// </summary>
    [Fact]
    public void A_chapter_resumed_in_mid_hole_does_not_return_to_the_first_tee()
    {
        EnterStory();
        pilot.Tap("OnClickPlay");
        StoryReader.SkipScene(pilot);
        pilot.WaitUntil("the first tee is shown", static () => IsCinematicPlaying()
            && CinematicCameraManager.Instance is { IsPlaying: true }, 60f);
        pilot.Tap("OnClickSkip");
        pilot.WaitUntil("the golfer aims", static () => !IsScenePlaying && IsAiming(shot: 1), 20f);
        ScriptedGolfer.Swing(pilot);
        pilot.WaitUntil("the ball has come down", static () => IsAiming(shot: 2), 60f);
        pilot.Quit();
        CommonSteps.ReturnToRound(pilot);
        pilot.WaitUntil("the round goes on", static () => IsAiming(shot: 2) || IsCinematicPlaying(), 60f);
        pilot.WaitSeconds(1f);
        Assert.False(IsScenePlaying);

        static bool IsCinematicPlaying() =>
            DramaTriggerManager.Instance is { triggerState: DramaTriggerManager.TriggerState.Cinematic_Movie };
        static bool IsAiming(int shot) =>
            CPlayerManager.MyPlayerInstance() is { PlayerState: pv.PLAYERSTATE.PS_AIM } golfer && golfer.GetHoleShotCount() == shot;
    }

    /// <summary>Otherwise, the opening would only come back in the lobby, after the first chapter.</summary>
    [Fact]
    public void Opening_the_story_first_shows_how_it_begins()
    {
        pilot.StartServer();
        CommonSteps.EnterLobby(pilot, eCHAR_TYPE.D01, "Larks");
        QuestManager.ShouldSkipGuides = false;
        pilot.WaitSeconds(1f);
        pilot.Tap("OnClickStory");
        pilot.WaitUntil("the story opens", static () => StoryReader.EpisodePopup is not null);
        Assert.IsType<UI_GameMode>(Windows.CurrentMenuBase);
        pilot.WaitSeconds(1f); // touches are ignored while the menu is still opening
        StoryReader.EpisodePopup!.OnClose();
        pilot.WaitUntil("it has opened", static () => AccountNotes.Get("guide_story") != "");
        Windows.ChangeMenu(eMENU_MODE.LOBBY);
        pilot.WaitSeconds(2f);
        Assert.Null(StoryReader.EpisodePopup);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_missed_end_of_a_chapter_plays_on_returning(bool hasQuit)
    {
        EnterStory();
        StoryManager.Instance.ActAwaitingFinalScene = StoryManager.Instance.GetAct(1001);
        OpenStoryAndSeeChapterEnd();
        if (hasQuit)
        {
            pilot.Quit();
            CommonSteps.ReturnToLobby(pilot);
        }
        else
        {
            CNetwork.Instance.PushBackSocketClosePacket();
            pilot.WaitUntil("the login is open", static () => CSceneMgr.Instance.CurrentScene is SceneLogin);
            pilot.WaitUntil("the player is back", static () => !IsScenePlaying && GamePilot.IsInLobby, 60f);
        }
        OpenStoryAndSeeChapterEnd();
        DramaTriggerManager.Instance!.OnSkip();
        pilot.WaitUntil("it is over", static () => !IsScenePlaying);
        Assert.Same(Act.NULL, StoryManager.Instance.ActAwaitingFinalScene);

        void OpenStoryAndSeeChapterEnd()
        {
            // the server has no such round
            StoryManager.Instance.GetAct(1001).mDramaQuest.First(static step => step.IsDramaQuest).mClearConfirm = true;
            ReopenStory();
            pilot.WaitUntil("the chapter ends", static () => CInGameDramaStarter.Instance is { IsShown: true });
        }
    }

    [Fact]
    public void A_chapters_rewards_are_shown_after_its_last_scene()
    {
        EnterStory();
        StoryManager story = StoryManager.Instance;
        story.ActAwaitingFinalScene = story.GetAct(1001);
        story.News = new StoryNews
        {
            Completed = story.ActAwaitingFinalScene,
            ChapterRewards = [CreateGold(400), new ITEM_INFO { itemType = (byte)eITEM_TYPE.SPEND, itemId = 12, itemCount = 2 },
                CreateGold(200)],
        };
        story.GetAct(1001).mDramaQuest.First(static step => step.IsDramaQuest).mClearConfirm = true; // the server has no such round
        ReopenStory();
        pilot.WaitUntil("the chapter ends", static () => CInGameDramaStarter.Instance is { IsShown: true });
        Assert.Null(Windows.GetPopup<UI_RewardQuestSymbol>());
        DramaTriggerManager.Instance!.OnSkip();
        pilot.WaitUntil("the player is told", static () => Windows.GetPopup<UI_RewardQuestSymbol>() is { IsEntered: true });
        Assert.Equal([600, 2], Windows.GetPopup<UI_RewardQuestSymbol>()!.Object.GetAllInChildren<UI_RewardItem>()
            .Select(static item => item.ServerInfo!.itemCount).OrderDescending());
        pilot.WaitSeconds(1f);
        pilot.Tap("UI_ChapterClearReward/OnClose");
        pilot.WaitSeconds(1f);
        Assert.Null(Windows.UppermostPopup);

        story.News = new StoryNews { Completed = story.GetAct(1001) }; // completed by a later round
        ReopenStory();
        pilot.WaitUntil("the player is told that all is done", static () => Windows.GetPopup<UIRoundPass>() is { IsEntered: true });

        static ITEM_INFO CreateGold(int count) => new() { itemType = (byte)eITEM_TYPE.GOLD, itemCount = count };
    }

    /// <summary>The program may end after the server has paid the round, but before the answer arrives.</summary>
    [Fact]
    public void A_chapters_end_does_not_wait_for_its_rounds_payment()
    {
        EnterStory();
        CNetwork.Instance.GAME_REQ_SINGLE_GAME_START(1001, [eCHAR_TYPE.D01], eSINGLE_GAME_MODE.SINGLE_GAME_MODE_STORY);
        pilot.WaitUntil("the round is there", static () => CEngine.Instance!.IsHoleStart(), 60f);
        ((SceneMainGame)CSceneMgr.Instance.CurrentScene!).FinishRound();
        Assert.Equal(1001u, StoryManager.Instance.ActAwaitingFinalScene.mID);
    }

    /// <summary>
    /// This device only learns of the new start after the login. The first rounds' scenes must be shown without restarting the program.
    /// </summary>
    [Fact]
    public void A_player_who_started_over_elsewhere_sees_all_scenes_again()
    {
        EnterStory();
        CInGameDramaStarter sceneStarter = CInGameDramaStarter.ExistingOrNew;
        sceneStarter.StartDrama("EVENT_02");
        sceneStarter.EndDrama();
        AccountNotes.Merge(new Dictionary<string, string> { ["told-team"] = "second" });
        sceneStarter.StartDrama("EVENT_02");
        Assert.True(sceneStarter.IsPlaying);
    }

    /// <summary>Otherwise, it would be hidden by the picture, and be gone when that ends.</summary>
    [Fact]
    public void Achievements_are_announced_after_the_chapter()
    {
        EnterStory();
        ((UI_GameMode)Windows.CurrentMenuBase!).OnClickAfter();
        MissionManager missions = MissionManager.Instance;
        missions.UpdateMission(eMISSION_LIST.WEEKLY, new MISSION_WEEKLY_INFO
        {
            missionID = missions[eMISSION_LIST.WEEKLY].VisibleMissions.First().ID, missionCount = 100,
            startDate = TimeManager.Instance.GetCurrentTime().DBTIMESTAMP(),
        });
        missions.ResumeCompletePopup();
        pilot.WaitSeconds(1f);
        Assert.Equal((true, false), (IsScenePlaying, IsNotificationVisible()));
        DramaTriggerManager.Instance!.OnSkip();
        pilot.WaitUntil("the mission is announced", IsNotificationVisible);

        static bool IsNotificationVisible() => Windows.GetInstancePopup<UI_MissionNotification>() is { Alpha: > 0f };
    }
}
