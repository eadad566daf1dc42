using Engine;
using NetMessage;
using pv;

namespace Plumefrolic.Pilot;

/// <summary>Shows the panels of the HUD that only appear in certain modes or moments, one after the other on one tee.</summary>
sealed partial class RoundPanels : Scenario
{
    static readonly eCHAR_TYPE[] Deck = [eCHAR_TYPE.D01, eCHAR_TYPE.D02, eCHAR_TYPE.D04];

    static readonly Type[] Marks = [typeof(UITargetMarker), typeof(UIHoleMarker)];

    public override string Name => "panels";

    public override string Summary => "the round's panels that need a kind of game or a moment: turns, orders, replays, waiting";

    static RoomManager Room => RoomManager.Instance;

    static UIInGame Hud => UIWindowManager.Instance!.InGame!;

    /// <summary>Shows all gauges that testers can choose, and the label of a button that is held.</summary>
    static void Gauges(GamePilot pilot)
    {
        UIPointerHandler held = Hud.UiClub!.m_sClubRight.Get<UIPointerHandler>()!;
        held.OnPointerDown(new PointerEvent());
        for (int view = 2; view <= 7; view++)
        {
            Hud.UiGauge!.SetGaugeType(view);
            pilot.Seconds(0.6f);
            pilot.Picture($"gauge-{view}");
        }
        held.OnPointerUp(new PointerEvent());
        Hud.UiGauge!.SetGaugeType(1);
        UITutorialInGameControl guide = QuestManager.Instance.UITutorialInGameControl;
        guide.ShowHighLightUI("Wind", size: null);
        pilot.Seconds(0.5f);
        pilot.Picture("highlight");
        guide.AllHide();
    }

    public override string Fly(GamePilot pilot)
    {
        pilot.EnterLobby();
        PlacedShot.StartRound(pilot);
        LongPutt(pilot);
        PlacedShot.StartRound(pilot);
        pilot.Seconds(1f);
        UIMiniTooltipLauncher ability = Hud.UiAbility!.Object.GetInChildren<UIMiniTooltipLauncher>()!;
        ability.OnPointerDown(new PointerEvent());
        pilot.Seconds(0.6f);
        pilot.Picture("abilities");
        ability.CloseTooltip();
        Gauges(pilot);
        PlacedShot.Golfer.GetSpecialSkill(SKILL.TORNADO, thishole: true);
        pilot.Tap("BTN_WINDSHIELD");
        pilot.Seconds(0.5f);
        pilot.Picture("flights");
        pilot.Tap("BTN_PERFECTDRINK");
        pilot.Tap("BTN_TEE");
        pilot.Seconds(4f);
        pilot.Picture("landed");
        Hud.GetGameUI<UIMatchTurn>()!.Show(isMyPlayer: true, "Wren");
        Show(pilot, "own-turn", typeof(UIWaitingPlayer));
        Hud.GetGameUI<UIMatchTurn>()!.Show(isMyPlayer: false, "Bartholomew Greenfield");
        Show(pilot, "other-turn", typeof(UIWaitingPlayer));
        Hud.UIGameBaseActive(false, Marks); // as when the ball flies
        UIIngameShow words = Hud.GetGameUI<UIIngameShow>()!;
        words.ShowImageTextShotResult(eTERRAIN_TYPE.WATERHAZARD, false, false, false, false, false, 0f, 1f);
        words.ShowLostBall(0f);
        pilot.Seconds(0.5f);
        pilot.Picture("lost-ball");
        words.HideAllResultUI();
        words.ShowTimePoint(7);
        words.ShowRemainDistance(12.5f, 0f);
        UIExtraTime playOff = Hud.GetGameUI<UIExtraTime>()!;
        playOff.IsActive = true;
        playOff.InitAnimation(0f);
        playOff.OnClickTrackGuide();
        Show(pilot, "play-off", typeof(UIExtraTime));
        Hud.UIGameBaseActive(true, Marks);
        words.HideAllResultUI();
        CaddieMissionManager.Instance.SetCaddieMission(5, hole: 1, ruleId: 1);
        Show(pilot, "caddie-folded", typeof(UI_InGameCaddieMission));
        Hud.UiCaddieMission!.Open();
        Show(pilot, "caddie-wish", typeof(UI_InGameCaddieMission));
        for (int shot = 0; shot < 2; shot++) CaddieMissionManager.Instance.IncreaseCaddieMissionCount(eCADDIE_MISSION.TIME, 5);
        Show(pilot, "caddie-wish-done", typeof(UI_InGameCaddieMission));
        Missions(pilot);
        Hud.UIGameBaseActive(false, Marks);
        words.ShowMinigameUI(2, 1.2346f, 0f, null);
        Show(pilot, "mini-game", typeof(UIMinigameDistanceInfo));
        Hud.UIGameBaseActive(true, Marks);
        Room.SingleGameMode = eSINGLE_GAME_MODE.SINGLE_GAME_MODE_TRI;
        Room.m_tMyPlayer.SetDeckSize(0);
        Room.m_tMyPlayer.SetJoinInfo(new JOIN_INFO
        {
            userVexaKey = Room.m_tMyPlayer.userVexaKey,
            deckInfos = [.. Deck.Select(static golfer => new PLAY_DECK_INFO { charType = golfer })]
        }, Deck.Length);
        Show(pilot, "order", typeof(UIInGameCharacterSequanceInfo));
        Company(pilot);
        Lesson(pilot);
        Room.SingleGameMode = eSINGLE_GAME_MODE.SINGLE_GAME_MODE_REPLAY;
        UIObserverInfo observer = Hud.GetGameUI<UIObserverInfo>()!;
        observer.IsActive = true;
        CPlayerManager.CurPlayerInstance()!.m_bMyPlayer = false;
        Show(pilot, "replay", typeof(UIObserverInfo));
        Room.m_GameRuleType = eGAME_RULE.STROKE;
        UIWindowManager.Instance!.ShowPopupPauseWindow(UIPauseWindow.PAUSEWINDOWTYPE.INGAME_PAUSE,
            eSINGLE_GAME_MODE.SINGLE_GAME_MODE_EVENT);
        pilot.Seconds(0.5f);
        pilot.Picture("restart");
        return "seen";
    }

    /// <summary>Shows the golfer in a split screen, which the camera only does now and then.</summary>
    static void LongPutt(GamePilot pilot)
    {
        PlacedShot.Lay(14f);
        pilot.Seconds(1f);
        PlacedShot.Golfer.ShotButtonAction();
        pilot.Wait("the putt rolls", static () => PlacedShot.Golfer.PlayerState == PLAYERSTATE.PS_SHOT);
        Q4.CameraManager.Instance.StartScreenSplit();
        pilot.Seconds(0.6f);
        pilot.Picture("long-putt");
    }

    static void Missions(GamePilot pilot)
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
        pilot.Seconds(0.8f);
        pilot.Picture("missions");
        rules.IsActive = false;
        UIPauseWindow question =
            UIWindowManager.Instance!.ShowPopupPauseWindow(UIPauseWindow.PAUSEWINDOWTYPE.INGAME_PAUSE,
                eSINGLE_GAME_MODE.SINGLE_GAME_MODE_MAX)!;
        pilot.Seconds(0.5f);
        pilot.Picture("leave-war");
        question.OnClickStay();
        (Room.NetworkType, Room.m_GameRuleType, Room.MultiGameMode) = (eNETWORK_TYPE.SINGLE, eGAME_RULE.SINGLE_STROKE, 0);
        missions.IsActive = false;
        InGameMissionManager.Instance.CurrentMissionList.Clear();
        PlayQuestManager.Instance.CurrentPlayQuest = PlayQuestInfoData.NULL;
    }

    static T Place<T>(string template, UIRect? parent = null) where T : UIGameBase
    {
        parent ??= UIWindowManager.Instance!.GetRoot(UIWindowBase.EnumUIWindowType.menu);
        SceneObject created = CEngine.ShowPrefabUI(parent, template, Q4.PathData.UI_PREFAB_PATH, setactive: true)!;
        created.Active = false;
        return created.Get<T>()!;
    }

    static void Show(GamePilot pilot, string name, Type part)
    {
        Hud.UIGameBaseActive(true, part);
        pilot.Seconds(0.8f);
        pilot.Picture(name);
        Hud.UIGameBaseActive(false, part);
        pilot.Seconds(0.3f);
    }
}
