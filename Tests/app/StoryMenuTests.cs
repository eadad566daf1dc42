using Engine;
using NetMessage;
using Plumefrolic.Pilot;
using Q4;

namespace Plumefrolic.Tests;

/// <summary>The story in the lobby: how a chapter begins.</summary>
public sealed class StoryMenuTests : IDisposable
{
    readonly GamePilot pilot = new(new PilotOptions(), static _ => { });

    static UIWindowManager Windows => UIWindowManager.Instance!;

    static bool IsTold => CInGameDramaStarter.Instance is { IsPlaying: true };

    public void Dispose() => pilot.Dispose();

    void EnterStory()
    {
        pilot.StartServer();
        Newcomer.EnterLobby(pilot, eCHAR_TYPE.D01, "Larks");
        pilot.Seconds(1f);
        pilot.Tap("OnClickStory");
        pilot.Until("the chapters are there", static () => Windows.CurrentMenuBase is UI_GameMode);
        pilot.Seconds(1f);
    }

    void Reenter()
    {
        Windows.ChangeMenu(eMENU_MODE.LOBBY);
        pilot.Seconds(1f);
        Windows.ChangeMenu(eMENU_MODE.STORY_MODE_CHAPTER_INFO);
    }

    /// <summary>Else he would hear it all again when he has made room.</summary>
    [Fact]
    public void A_player_who_has_no_room_for_what_a_round_brings_hears_that_before_the_chapter()
    {
        EnterStory();
        for (int i = 0; !InventoryManager.Instance.IsFullGearInventory(); i++)
            InventoryManager.Instance.SetServerGearItem(new GEARITEM { itemUniqueId = 1000 + i, itemId = 410011 }, isNew: false);
        pilot.Tap("OnClickPlay");
        pilot.Until("the player is told", static () => Windows.GetPopup<UIMessageBoxOK>() is not null);
        Assert.False(IsTold);
    }

    /// <summary>A message lets go of all touches. A friend's question would wait behind the picture.</summary>
    [Fact]
    public void Nothing_leads_away_from_a_chapter_that_is_told()
    {
        EnterStory();
        pilot.Tap("OnClickPlay");
        pilot.Until("the chapter begins", static () => IsTold);
        Assert.True(FriendlyMatchManager.Instance.IsImPossibleFriendlyMatchPlay());
        pilot.Seconds(4f);
        Windows.ShowMessagePopup("SHARED_ROUND_OVER");
        pilot.Seconds(1f);
        pilot.Press(Key.Back);
        pilot.Until("the message is closed", static () => !Windows.ExistPopup);
        pilot.Press(Key.Back);
        pilot.Seconds(1f);
        Assert.Equal((true, true), (IsTold, Windows.CurrentMenuBase is UI_GameMode));
    }

    /// <summary>It stood there until its time was up, as if nobody had touched the button.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_player_who_skips_a_chapter_skips_its_name_too(bool byKey)
    {
        EnterStory();
        pilot.Tap("OnClickPlay");
        pilot.Until("the chapter's name is shown", static () => Windows.GetPopup<UI_InstanceBg>() is { IsEntered: true }, 20f);
        Assert.True(OrderOf(Windows.GetPopup<UI_InstanceBg>()!) > OrderOf(CInGameDramaStarter.Instance!), "The scene covers the name.");
        for (int i = 0; i < 2 && byKey; i++) pilot.Press(Key.Back);
        if (!byKey) pilot.Tap("OnClickSkip");
        pilot.Seconds(1f);
        Assert.False(IsTold);

        static int OrderOf(Component part) => part.Object.GetAbove<UICanvas>()!.Order;
    }

    /// <summary>The program has forgotten which scenes it has shown. Those of the first tee would drive a ball from the green.</summary>
    [Fact]
    public void A_chapter_that_is_taken_up_in_mid_hole_doesnt_go_back_to_the_first_tee()
    {
        EnterStory();
        pilot.Tap("OnClickPlay");
        Audience.Skip(pilot);
        pilot.Until("the first tee is shown", static () => IsFilmed() && CinematicCameraManager.Instance is { IsPlaying: true }, 60f);
        pilot.Tap("OnClickSkip");
        pilot.Until("the golfer aims", static () => !IsTold && IsAiming(shot: 1), 20f);
        ScriptedGolfer.Swing(pilot);
        pilot.Until("the ball has come down", static () => IsAiming(shot: 2), 60f);
        pilot.Quit();
        Newcomer.ReturnToRound(pilot);
        pilot.Until("the round goes on", static () => IsAiming(shot: 2) || IsFilmed(), 60f);
        pilot.Seconds(1f);
        Assert.False(IsTold);

        static bool IsFilmed() => DramaTriggerManager.Instance is { triggerState: DramaTriggerManager.TriggerState.Cinematic_Movie };
        static bool IsAiming(int shot) =>
            CPlayerManager.MyPlayerInstance() is { PlayerState: pv.PLAYERSTATE.PS_AIM } golfer && golfer.GetHoleShotCount() == shot;
    }

    /// <summary>Its opening came when he was back in the lobby, with the first chapter told: "Tomorrow the Frolic begins."</summary>
    [Fact]
    public void A_player_who_opens_the_story_before_anything_else_sees_how_it_begins()
    {
        pilot.StartServer();
        Newcomer.EnterLobby(pilot, eCHAR_TYPE.D01, "Larks");
        QuestManager.SkipsGuides = false;
        pilot.Seconds(1f);
        pilot.Tap("OnClickStory");
        pilot.Until("the story opens", static () => Audience.Episode is not null);
        Assert.IsType<UI_GameMode>(Windows.CurrentMenuBase);
        pilot.Seconds(1f); // nobody touches anything while the menu still comes
        Audience.Episode!.OnClose();
        pilot.Until("it has opened", static () => ToldNotes.Get("guide_story") != "");
        Windows.ChangeMenu(eMENU_MODE.LOBBY);
        pilot.Seconds(2f);
        Assert.Null(Audience.Episode);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_player_who_misses_the_end_of_a_chapter_hears_it_when_he_is_back(bool hasQuit)
    {
        EnterStory();
        StoryManager.Instance.ToldNext = StoryManager.Instance.GetAct(1001);
        EnterWhenTold();
        if (hasQuit)
        {
            pilot.Quit();
            Newcomer.ReturnToLobby(pilot);
        }
        else
        {
            CNetwork.Instance.PushBackSocketClosePacket();
            pilot.Until("the login waits", static () => CSceneMgr.Instance.CurrentScene is SceneLogin);
            pilot.Until("the player is back", static () => !IsTold && GamePilot.IsInLobby, 60f);
        }
        EnterWhenTold();
        DramaTriggerManager.Instance!.OnSkip();
        pilot.Until("it is over", static () => !IsTold);
        Assert.Same(Act.NULL, StoryManager.Instance.ToldNext);

        void EnterWhenTold()
        {
            // the server knows of no such round
            StoryManager.Instance.GetAct(1001).mDramaQuest.First(static step => step.IsDramaQuest).mClearConfirm = true;
            Reenter();
            pilot.Until("the chapter ends", static () => CInGameDramaStarter.Instance is { IsShown: true });
        }
    }

    [Fact]
    public void What_a_chapter_has_brought_is_told_after_its_last_scene()
    {
        EnterStory();
        StoryManager story = StoryManager.Instance;
        story.ToldNext = story.GetAct(1001);
        story.News = new StoryNews
        {
            Completed = story.ToldNext,
            Brought = [Gold(400), new ITEM_INFO { itemType = (byte)eITEM_TYPE.SPEND, itemId = 12, itemCount = 2 }, Gold(200)],
        };
        story.GetAct(1001).mDramaQuest.First(static step => step.IsDramaQuest).mClearConfirm = true; // the server knows of no such round
        Reenter();
        pilot.Until("the chapter ends", static () => CInGameDramaStarter.Instance is { IsShown: true });
        Assert.Null(Windows.GetPopup<UI_RewardQuestSymbol>());
        DramaTriggerManager.Instance!.OnSkip();
        pilot.Until("the player is told", static () => Windows.GetPopup<UI_RewardQuestSymbol>() is { IsEntered: true });
        Assert.Equal([600, 2], Windows.GetPopup<UI_RewardQuestSymbol>()!.Object.GetAllBelow<UI_RewardItem>()
            .Select(static item => item.ServerInfo!.itemCount).OrderDescending());
        pilot.Seconds(1f);
        pilot.Tap("UI_ChapterClearReward/OnClose");
        pilot.Seconds(1f);
        Assert.Null(Windows.UppermostPopup);

        story.News = new StoryNews { Completed = story.GetAct(1001) }; // by a later round
        Reenter();
        pilot.Until("the player is told that all is done", static () => Windows.GetPopup<UIRoundPass>() is { IsEntered: true });

        static ITEM_INFO Gold(int count) => new() { itemType = (byte)eITEM_TYPE.GOLD, itemCount = count };
    }

    /// <summary>The program may end after the server has paid the round, and before it hears that.</summary>
    [Fact]
    public void The_end_of_a_chapter_doesnt_wait_for_word_that_its_round_was_paid()
    {
        EnterStory();
        CNetwork.Instance.GAME_REQ_SINGLE_GAME_START(1001, [eCHAR_TYPE.D01], eSINGLE_GAME_MODE.SINGLE_GAME_MODE_STORY);
        pilot.Until("the round is there", static () => CEngine.Instance!.IsHoleStart(), 60f);
        ((SceneMainGame)CSceneMgr.Instance.CurrentScene!).FinishRound();
        Assert.Equal(1001u, StoryManager.Instance.ToldNext.mID);
    }

    /// <summary>
    /// This machine only hears of it after the login. The scenes of his first rounds were left out until the program was started anew.
    /// </summary>
    [Fact]
    public void A_player_who_has_begun_anew_elsewhere_hears_all_scenes_again()
    {
        EnterStory();
        CInGameDramaStarter scenes = CInGameDramaStarter.Made;
        scenes.StartDrama("EVENT_02");
        scenes.EndDrama();
        ToldNotes.Take(new Dictionary<string, string> { ["told-team"] = "second" });
        scenes.StartDrama("EVENT_02");
        Assert.True(scenes.IsPlaying);
    }

    /// <summary>It would lie behind the picture, and be gone when that has ended.</summary>
    [Fact]
    public void What_has_been_achieved_is_told_after_the_chapter()
    {
        EnterStory();
        ((UI_GameMode)Windows.CurrentMenuBase!).OnClickAfter();
        MissionManager missions = MissionManager.Instance;
        missions.UpdateMission(eMISSION_LIST.WEEKLY, new MISSION_WEEKLY_INFO
        {
            missionID = missions[eMISSION_LIST.WEEKLY].Shown.First().ID, missionCount = 100,
            startDate = TimeManager.Instance.GetCurrentTime().DBTIMESTAMP(),
        });
        missions.ResumeCompletePopup();
        pilot.Seconds(1f);
        Assert.Equal((true, false), (IsTold, IsNewsShown()));
        DramaTriggerManager.Instance!.OnSkip();
        pilot.Until("the mission is told", IsNewsShown);

        static bool IsNewsShown() => Windows.GetInstancePopup<UI_MissionNotification>() is { Alpha: > 0f };
    }
}
