using Engine;
using NetMessage;
using pv;

namespace Plumefrolic.Pilot;

/// <summary>Shows the panels of the HUD that only appear in certain modes or moments, one after the other on one tee.</summary>
sealed partial class RoundPanels : Scenario
{
    static readonly eCHAR_TYPE[] Deck = [eCHAR_TYPE.D01, eCHAR_TYPE.D02, eCHAR_TYPE.D04];

    static readonly Type[] AimMarkers = [typeof(UITargetMarker), typeof(UIHoleMarker)];

    public override string Name => "panels";

    public override string Summary => "the round's panels that need a kind of game or a moment: turns, orders, replays, waiting";

    static RoomManager Room => RoomManager.Instance;

    static UIInGame Hud => UIWindowManager.Instance!.InGame!;

    /// <summary>Shows all gauges that testers can choose, and the label of a button that is held.</summary>
    static void ShowGauges(GamePilot pilot)
    {
        UIPointerHandler clubButton = Hud.UiClub!.m_sClubRight.Get<UIPointerHandler>()!;
        clubButton.OnPointerDown(new PointerEvent());
        for (int gaugeType = 2; gaugeType <= 7; gaugeType++)
        {
            Hud.UiGauge!.SetGaugeType(gaugeType);
            pilot.WaitSeconds(0.6f);
            pilot.TakePicture($"gauge-{gaugeType}");
        }
        clubButton.OnPointerUp(new PointerEvent());
        Hud.UiGauge!.SetGaugeType(1);
        UITutorialInGameControl guide = QuestManager.Instance.UITutorialInGameControl;
        guide.ShowHighLightUI("Wind", size: null);
        pilot.WaitSeconds(0.5f);
        pilot.TakePicture("highlight");
        guide.AllHide();
    }

    public override string Run(GamePilot pilot)
    {
        pilot.EnterLobby();
        PlacedShot.StartRound(pilot);
        ShowLongPutt(pilot);
        PlacedShot.StartRound(pilot);
        pilot.WaitSeconds(1f);
        UIMiniTooltipLauncher ability = Hud.UiAbility!.Object.GetInChildren<UIMiniTooltipLauncher>()!;
        ability.OnPointerDown(new PointerEvent());
        pilot.WaitSeconds(0.6f);
        pilot.TakePicture("abilities");
        ability.CloseTooltip();
        ShowGauges(pilot);
        PlacedShot.Golfer.GetSpecialSkill(SKILL.TORNADO, thishole: true);
        pilot.Tap("BTN_WINDSHIELD");
        pilot.WaitSeconds(0.5f);
        pilot.TakePicture("flights");
        pilot.Tap("BTN_PERFECTDRINK");
        pilot.Tap("BTN_TEE");
        pilot.WaitSeconds(4f);
        pilot.TakePicture("landed");
        Hud.GetGameUI<UIMatchTurn>()!.Show(isMyPlayer: true, "Wren");
        ShowPanel(pilot, "own-turn", typeof(UIWaitingPlayer));
        Hud.GetGameUI<UIMatchTurn>()!.Show(isMyPlayer: false, "Bartholomew Greenfield");
        ShowPanel(pilot, "other-turn", typeof(UIWaitingPlayer));
        Hud.UIGameBaseActive(false, AimMarkers); // as when the ball flies
        UIIngameShow messages = Hud.GetGameUI<UIIngameShow>()!;
        messages.ShowImageTextShotResult(eTERRAIN_TYPE.WATERHAZARD, false, false, false, false, false, 0f, 1f);
        messages.ShowLostBall(0f);
        pilot.WaitSeconds(0.5f);
        pilot.TakePicture("lost-ball");
        messages.HideAllResultUI();
        messages.ShowTimePoint(7);
        messages.ShowRemainDistance(12.5f, 0f);
        UIExtraTime playOff = Hud.GetGameUI<UIExtraTime>()!;
        playOff.IsActive = true;
        playOff.InitAnimation(0f);
        playOff.OnClickTrackGuide();
        ShowPanel(pilot, "play-off", typeof(UIExtraTime));
        Hud.UIGameBaseActive(true, AimMarkers);
        messages.HideAllResultUI();
        CaddieMissionManager.Instance.SetCaddieMission(5, hole: 1, ruleId: 1);
        ShowPanel(pilot, "caddie-folded", typeof(UI_InGameCaddieMission));
        Hud.UiCaddieMission!.Open();
        ShowPanel(pilot, "caddie-wish", typeof(UI_InGameCaddieMission));
        for (int shot = 0; shot < 2; shot++) CaddieMissionManager.Instance.IncreaseCaddieMissionCount(eCADDIE_MISSION.TIME, 5);
        ShowPanel(pilot, "caddie-wish-done", typeof(UI_InGameCaddieMission));
        ShowMissions(pilot);
        Hud.UIGameBaseActive(false, AimMarkers);
        messages.ShowMinigameUI(2, 1.2346f, 0f, null);
        ShowPanel(pilot, "mini-game", typeof(UIMinigameDistanceInfo));
        Hud.UIGameBaseActive(true, AimMarkers);
        Room.SingleGameMode = eSINGLE_GAME_MODE.SINGLE_GAME_MODE_TRI;
        Room.m_tMyPlayer.SetDeckSize(0);
        Room.m_tMyPlayer.SetJoinInfo(new JOIN_INFO
        {
            userVexaKey = Room.m_tMyPlayer.userVexaKey,
            deckInfos = [.. Deck.Select(static golfer => new PLAY_DECK_INFO { charType = golfer })]
        }, Deck.Length);
        ShowPanel(pilot, "order", typeof(UIInGameCharacterSequanceInfo));
        ShowSharedRounds(pilot);
        ShowLesson(pilot);
        Room.SingleGameMode = eSINGLE_GAME_MODE.SINGLE_GAME_MODE_REPLAY;
        UIObserverInfo observer = Hud.GetGameUI<UIObserverInfo>()!;
        observer.IsActive = true;
        CPlayerManager.CurPlayerInstance()!.m_bMyPlayer = false;
        ShowPanel(pilot, "replay", typeof(UIObserverInfo));
        Room.m_GameRuleType = eGAME_RULE.STROKE;
        UIWindowManager.Instance!.ShowPopupPauseWindow(UIPauseWindow.PAUSEWINDOWTYPE.INGAME_PAUSE,
            eSINGLE_GAME_MODE.SINGLE_GAME_MODE_EVENT);
        pilot.WaitSeconds(0.5f);
        pilot.TakePicture("restart");
        return "seen";
    }

    /// <summary>Shows the golfer in a split screen, which the camera only does now and then.</summary>
    static void ShowLongPutt(GamePilot pilot)
    {
        PlacedShot.PlaceBall(8f);
        pilot.WaitSeconds(1f);
        PlacedShot.Golfer.ShotButtonAction();
        pilot.WaitSilently("the putt rolls", static () => PlacedShot.Golfer.PlayerState == PLAYERSTATE.PS_SHOT);
        Q4.CameraManager.Instance.StartScreenSplit();
        pilot.WaitSeconds(0.6f);
        pilot.TakePicture("long-putt");
    }

    static void ShowMissions(GamePilot pilot)
    {
        PlayQuestManager.Instance.CurrentPlayQuest = new PlayQuestInfoData();
        InGameMissionManager.Instance.CurrentMissionList.AddRange([
            new InGameMissionBase(new InGameMissionData { missionDescription = "TASK_FINISH_3_OVER_PAR_OR_BETTER" }),
            new InGameMissionBase(new InGameMissionData { missionDescription = "TASK_MAKE_A_BIRDIE",
                missionType = INGAME_MISSION_TYPE.SCORE, missionCount = 3 }) { isShowClear = true, missionProgressCount = 1 },
        ]);
        UIIngamePlayQuestMissionInfo missions = Hud.GetGameUI<UIIngamePlayQuestMissionInfo>()!;
        missions.OnInitHole(1);
        missions.IsActive = true;
        missions.ShowPanel(isShow: true, isSkip: true, playSE: false, finishAction: null);
        InGameSpecialRuleManager.Instance.AddSetSpecialRule(
            new() { ruleName = "RULE_20", ruleDescription = "RULE_20_DESC", ruleIconName = "wind-arrow" });
        InGameSpecialRuleManager.Instance.AddSetSpecialRule(new()
        {
            ruleName = "RULE_39", ruleDescription = "RULE_39_DESC", ruleIconName = "spiral",
            ruleType = eSPECIAL_RULE_CATEGORY.SPIN_ALL_STAT, Uses = 6,
        });
        InGameSpecialRuleManager.Instance.AddSetSpecialRule(new()
        {
            ruleName = "RULE_46", ruleDescription = "RULE_46_DESC", ruleIconName = "gift",
            ruleType = eSPECIAL_RULE_CATEGORY.LIMITED_USE_FIELD_SKILL, ruleInfoCount = 3, Uses = 1,
        });
        (Room.NetworkType, Room.m_GameRuleType, Room.MultiGameMode) =
            (eNETWORK_TYPE.MULTI, eGAME_RULE.MULTI_STROKE, eMULTI_GAME_MODE.MULTI_GAME_MODE_CLUB);
        missions.SetRule();
        UIIngameSpecialRuleInfo rules = Hud.GetGameUI<UIIngameSpecialRuleInfo>()!;
        rules.Init();
        rules.IsActive = true;
        rules.OnClickShowPanel();
        pilot.WaitSeconds(0.8f);
        pilot.TakePicture("missions");
        rules.IsActive = false;
        UIPauseWindow pauseWindow =
            UIWindowManager.Instance!.ShowPopupPauseWindow(UIPauseWindow.PAUSEWINDOWTYPE.INGAME_PAUSE,
                eSINGLE_GAME_MODE.SINGLE_GAME_MODE_MAX)!;
        pilot.WaitSeconds(0.5f);
        pilot.TakePicture("leave-war");
        pauseWindow.OnClickStay();
        (Room.NetworkType, Room.m_GameRuleType, Room.MultiGameMode) = (eNETWORK_TYPE.SINGLE, eGAME_RULE.SINGLE_STROKE, 0);
        missions.IsActive = false;
        InGameMissionManager.Instance.CurrentMissionList.Clear();
        PlayQuestManager.Instance.CurrentPlayQuest = PlayQuestInfoData.NULL;
    }

    static T CreatePanel<T>(string template, UIRect? parent = null) where T : UIGameBase
    {
        parent ??= UIWindowManager.Instance!.GetRoot(UIWindowBase.EnumUIWindowType.menu);
        SceneObject newObject = CEngine.ShowPrefabUI(parent, template, Q4.PathData.UI_PREFAB_PATH, setactive: true)!;
        newObject.Active = false;
        return newObject.Get<T>()!;
    }

    static void ShowPanel(GamePilot pilot, string name, Type panelType)
    {
        Hud.UIGameBaseActive(true, panelType);
        pilot.WaitSeconds(0.8f);
        pilot.TakePicture(name);
        Hud.UIGameBaseActive(false, panelType);
        pilot.WaitSeconds(0.3f);
    }
}
