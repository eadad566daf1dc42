using System.Numerics;
using Engine;
using NetMessage;
using Q4;
using static Plumefrolic.Pilot.PlayerMoney;

namespace Plumefrolic.Pilot;

/// <summary>A tester opens the cheat window, and takes some gold.</summary>
sealed class TesterCheats : Scenario
{
    public override string Name => "cheats";

    public override string Summary => "the testers' window: a cheat and the log";

    public override string Run(GamePilot pilot)
    {
        Cheat.IsAllowed = true;
        try
        {
            pilot.StartServer();
            CommonSteps.EnterLobby(pilot, eCHAR_TYPE.D01, "Larks");
            long goldBefore = Gold;
            pilot.Press(Key.F1);
            foreach (string folderName in (string[])["Cheat", "Item"]) SelectCheat(pilot, folderName);
            pilot.TakePicture("folder");
            SelectCheat(pilot, "Gold");
            SceneObject.Find("UI_CheatWindow")!.GetInChildren<CheatParam>()!.m_Input.Content = "1234";
            pilot.Step();
            pilot.TakePicture("parameter");
            UIManager.Instance!.AddUITouchBlock("SCENE"); // cheats work even while touches are blocked
            pilot.Tap("RunCheat");
            UIManager.Instance.RemoveUITouchBlock("SCENE");
            pilot.WaitUntil("the gold is here", () => Gold == goldBefore + 1234);
            pilot.WaitSeconds(0.5f);
            pilot.TakePicture("log");
            VisitTabs(pilot);
            RunCheats("Plumefrolic.ShopCheats; CheatGearGachaPoint; 30\nPlumefrolic.ShopCheats; RenewStore");
            pilot.WaitUntil("the stamps are here", static () => CGacha.Instance.CurrentCard.gachaPoint == 30);
            const string ProgressScript = """
                Plumefrolic.ProgressCheats; SetMatchPoints; 1200
                Plumefrolic.ProgressCheats; OpenDivision; 3
                Plumefrolic.ProgressCheats; ClearStage; 4
                Plumefrolic.ProgressCheats; SetLevel; D01, 12
                Plumefrolic.ProgressCheats; FillTickets; 1
                Plumefrolic.ProgressCheats; GetClothes
                Plumefrolic.ProgressCheats; GetCaddieClothes
                Plumefrolic.ProgressCheats; SetSkillPoints; D01, 30, 5
                """;
            RunCheats(ProgressScript);
            pilot.WaitUntil("the cheats have changed the player's progress", static () =>
                MatchModeManager.Instance.mMatchInfo is { ladderPoint: 1200 }
                && SingleModeManager.Instance.MaxDivisionIndex == 3 && TriModeManager.Instance.LastStageID == 4
                && CharacterSlotManager.Instance.GetHaveCharacterSlot(eCHAR_TYPE.D01) is { level: 12, skillPoint: 30 });
            SendGiftsTwice(pilot);
            RunCheats("Plumefrolic.ProgressCheats; SetPride; 10, true\nPlumefrolic.ProgressCheats; SetCaptainLevel; 3");
            pilot.WaitUntil("the captain has reached level 3", static () => CAccountLevelData.Instance.AccountInfo.PlayerAccountLevel == 3);
            pilot.WaitUntil("the trophy is earned",
                static () => CPrideManager.Instance.PrideInfoList.Any(static pride => pride is { id: 10, isCompleted: true }));
            pilot.Press(Key.F1);
            FinishSeason(pilot);
            ShowOffers(pilot);
            MeasureBoxOdds(pilot);
            pilot.TakePicture("standing");
            RunCheats("Plumefrolic.MoneyEffectTest; Show; TOP_GOLD, 120");
            pilot.WaitSeconds(1.2f);
            pilot.TakePicture("money");
            pilot.WaitSeconds(3f);
            RunCheats("Plumefrolic.Cheats; TakeScreenShot\nPlumefrolic.Cheats; ShowLoadingTime");
            if (pilot.HasWindow)
                pilot.WaitUntil("the screenshot is saved", static () => DebugHook.Instance.GetLines()
                    .Any(static line => line.m_strlogText.Contains("The screenshot is in ")));
            RunCheats("Plumefrolic.Cheats; QuickStart; 1001, 3, CUPS|SKILLS");
            pilot.WaitUntil("the round begins", static () => CPlayerManager.MyPlayerInstance() is { PlayerState: pv.PLAYERSTATE.PS_AIM },
                60f);
            pilot.WaitUntil("a special skill is there", static () => RoomManager.Instance.m_tMyPlayer.GetSpecialSkillHaveCount() > 0, 5f);
            pilot.WaitSeconds(1f);
            pilot.TakePicture("quick-start");
            RunCheats("Plumefrolic.UI_InGamePacket; Open");
            pilot.WaitSeconds(0.5f);
            pilot.TakePicture("packets");
            pilot.Tap("ClosePackets");
            pilot.Press(Key.P);
            pilot.WaitSeconds(0.2f);
            pilot.TakePicture("print");
            pilot.Press(Key.P);
            PlayStagedScene(pilot);
            RunCheats("Plumefrolic.ShotTracker; Toggle");
            RunCheats("Plumefrolic.AutoShot; StartAutoShot");
            pilot.WaitUntil("the golfer has struck", static () => CPlayerManager.MyPlayerInstance()?.IsAfterShot() == true, 20f);
            pilot.WaitUntil("the golfer aims again",
                static () => CPlayerManager.MyPlayerInstance() is { PlayerState: pv.PLAYERSTATE.PS_AIM },
                60f);
            pilot.TakePicture("shots");
            RunCheats("Plumefrolic.SceneMainGame; AwardResult");
            pilot.WaitSeconds(3.5f);
            pilot.TakePicture("award");
            RunCheats("Plumefrolic.Cheats; ForceExit");
            pilot.WaitUntil("the lobby is back", static () => GamePilot.IsInLobby, 60f);
            return $"{Gold - goldBefore} gold";
        }
        finally
        {
            Cheat.IsAllowed = false;
        }
    }

    static void RunCheats(string script)
    {
        if (Cheat.Instance!.RunTextCheat(script) is { } fault) throw new PilotException(fault);
    }

    /// <summary>Starts a season of the league, finishes it and deletes it, without a single swing.</summary>
    static void FinishSeason(GamePilot pilot)
    {
        SingleModeManager league = SingleModeManager.Instance;
        RunCheats("Q4.SingleModeManager; ReqSeasonStart");
        pilot.WaitUntil("a season has begun", () => league.SeasonId > 0 && !league.NewSeason);
        RunCheats("""
            Q4.SingleModeManager; CheatSingleLeagueMissionReset
            Q4.SingleModeManager; CheatSingleLeagueMissionAdd; 1, PERFECTSHOT_COUNT
            Q4.SingleModeManager; CheatSingleLeagueMissionProgress; 1, PERFECTSHOT_COUNT, 3
            Q4.SingleModeManager; CheatAddRecord
            Q4.SingleModeManager; CheatSaveData
            Q4.SingleModeManager; CheatLoadData
            Q4.SingleModeManager; CheatSingleLeagueShowMissionPopup; 1, PERFECTSHOT_COUNT
            """);
        pilot.WaitSeconds(0.5f);
        pilot.TakePicture("missions");
        SingleModeData season = league.m_data;
        if (season.Season.PerfectShots != 3 || season.Phase.Games.Any(game => season.GetTryCount(game.game_index) == 0))
            throw new PilotException("The cheats haven't changed the season.");
        pilot.Press(Key.Back);
        RunCheats("Q4.SingleModeManager; ShowTestt");
        pilot.WaitSeconds(2.5f);
        pilot.TakePicture("better-place");
        pilot.Press(Key.Back);
    }

    /// <summary>Plays a scene of the story over the round, and jumps from its first picture to one after the second.</summary>
    static void PlayStagedScene(GamePilot pilot)
    {
        RunCheats("Plumefrolic.UICinematicPanel; Open");
        pilot.WaitSeconds(0.5f);
        pilot.Tap("LoadScene");
        UICinematicPanel panel = SceneObject.Find("UICinematicPanel")!.Get<UICinematicPanel>()!;
        pilot.WaitUntil("the scene is loaded", () => panel.startButton.q4Interactable);
        pilot.TakePicture("staged");
        pilot.Tap("StartScene");
        CinematicCameraManager scenePlayer = CinematicCameraManager.Instance!;
        pilot.WaitUntil("its first picture is shown", () => scenePlayer.CurrentPlayCut == 1);
        pilot.WaitSeconds(0.5f);
        panel.cutReloadSlider.Value = 4f;
        pilot.WaitSeconds(0.5f);
        pilot.TakePicture("directed");
        pilot.WaitUntil("another one is shown", () => scenePlayer.CurrentPlayCut != 1);
        if (scenePlayer.CurrentPlayCut != 4) throw new PilotException($"The scene jumps to picture {scenePlayer.CurrentPlayCut}.");
        pilot.Tap("SkipScene");
        pilot.WaitUntil("the scene is over", () => !scenePlayer.IsPlaying);
        pilot.Tap("CloseCinema");
        pilot.WaitUntil("the golfer aims again", static () => CPlayerManager.MyPlayerInstance() is { PlayerState: pv.PLAYERSTATE.PS_AIM });
        pilot.WaitSeconds(1f);
    }

    /// <summary>Shows how often each item comes out of a box.</summary>
    static void MeasureBoxOdds(GamePilot pilot)
    {
        RunCheats("// from everywhere\nPlumefrolic.UI_GachaCheat; Open");
        pilot.WaitUntil("the boxes are there", static () => SceneObject.Find("UI_GACHA_CHEAT") is { Active: true });
        pilot.WaitSeconds(1f);
        pilot.Tap("OnClickSelect");
        pilot.WaitSeconds(0.3f);
        pilot.TakePicture("boxes");
        SceneObject.Find("UI_GACHA_CHEAT")!.GetAllInChildren<UI_GachaCheatItem>().Skip(3).First().Select();
        UI_GachaCheat window = SceneObject.Find("UI_GACHA_CHEAT")!.Get<UI_GachaCheat>()!;
        for (int run = 1; run <= 2; run++)
        {
            pilot.Tap("OnClickActivate");
            pilot.WaitUntil("the odds are shown", () => window.m_Result_Type.text.Split("Total").Length == run + 1);
        }
        pilot.WaitSeconds(0.3f);
        pilot.TakePicture("odds");
        pilot.Tap("OnClickClose");
        pilot.WaitUntil("the lobby is back", static () => GamePilot.IsInLobby);
        pilot.WaitSeconds(1f);
    }

    /// <summary>Shows what otherwise only appears at certain hours or after certain deeds.</summary>
    static void ShowOffers(GamePilot pilot)
    {
        RunCheats("Q4.TriModeManager; CheatTriModeSetEvent; true\nQ4.TriModeManager; CheatPlayQuestOpenPopup_TRIMODE; 2");
        if (!TriModeManager.Instance.IsTriModeEvent()) throw new PilotException("The dome's event hasn't begun.");
        TakePicture("stop");
        RunCheats("Plumefrolic.ConditionPackageManager; CheatShowPopup; 1,");
        TakePicture("offer");
        RunCheats("Plumefrolic.ConditionPackageManager; CheatShowPopupList");
        TakePicture("offers");
        RunCheats("Plumefrolic.ShopCheats; BuyScrollTest");
        TakePicture("scroll");
        RunCheats("Q4.ShopEventManager; CheatSetNextDate\nPlumefrolic.ProgressCheats; GetSwitchPoints\nPlumefrolic.TeamMatchCheats; "
            + "CheatOnRandomRate; 100, 1");
        pilot.WaitUntil("the odds are counted", static () => DebugHook.Instance.GetLines()
            .Any(static line => line.m_strlogText.EndsWith("Count : 100")));

        void TakePicture(string picture)
        {
            pilot.WaitSeconds(0.7f);
            pilot.TakePicture(picture);
            pilot.Press(Key.Back);
            pilot.WaitSeconds(0.5f);
        }
    }

    /// <summary>Gives a friend two gifts on one day.</summary>
    static void SendGiftsTwice(GamePilot pilot)
    {
        FriendManager friends = FriendManager.Instance;
        CNetwork.Instance.GAME_REQ_FRIEND_ACCEPT(all: true, 0);
        pilot.WaitUntil("there are friends", () => friends.GetFriendCount() > 0);
        long friendId = friends.GetFriendDic().Keys.First();
        foreach (string gift in (string[])["first", "second"])
        {
            CNetwork.Instance.GAME_REQ_FRIEND_GIFT([friendId]);
            pilot.WaitUntil($"the {gift} gift is sent", () => friends.SendedGift == 1);
            RunCheats("Plumefrolic.Cheats; ForgetGifts");
            pilot.WaitUntil("the gifts can be sent again", () => friends.SendedGift == 0
                && friends.GetAbleSendGiftCount() == friends.GetFriendCount());
        }
    }

    /// <summary>The small window can only be dragged by its head.</summary>
    static void VisitTabs(GamePilot pilot)
    {
        pilot.Tap("LargerLog");
        pilot.TakePicture("larger-log");
        foreach (string tab in (string[])["CommandTab", "ParamTab", "ConsoleTab"])
        {
            pilot.Tap(tab);
            pilot.WaitSeconds(0.2f);
            pilot.TakePicture(tab);
        }
        CheatWindow window = SceneObject.Find("UI_CheatWindow")!.Get<CheatWindow>()!;
        Vector2 positionBefore = window.m_Window.AnchoredPosition,
            titleBar = UISpace.GetCenterPixel((UIRect)SceneObject.Find("FullScreenTab")!.Transform);
        pilot.Drag(UISpace.GetCenterPixel(window.m_Window), UISpace.GetCenterPixel(window.m_Window) + new Vector2(0f, 60f));
        if (window.m_Window.AnchoredPosition != positionBefore) throw new PilotException("The window moves when the log is dragged.");
        pilot.Drag(titleBar, titleBar + new Vector2(-200f, 100f));
        if (window.m_Window.AnchoredPosition.X >= positionBefore.X - 100f) throw new PilotException("The window can't be dragged.");
        window.m_AlphaSlider.Value = 0.5f;
        pilot.WaitSeconds(0.2f);
        pilot.TakePicture("aside");
        window.m_AlphaSlider.Value = 1f;
        pilot.Tap("FullScreenTab");
    }

    static void SelectCheat(GamePilot pilot, string name)
    {
        pilot.WaitSeconds(0.3f);
        SceneObject.Find("UI_CheatWindow")!.GetAllInChildren<CheatBtn>().First(button => button.m_Name.text == name).Select();
    }
}
