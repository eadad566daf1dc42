using NetMessage;

namespace Plumefrolic.Pilot;

/// <content>The panels of short lessons.</content>
sealed partial class RoundPanels
{
    const uint AimLessonId = 101;

    static void ShowLesson(GamePilot pilot)
    {
        Room.m_GameRuleType = eGAME_RULE.STROKE;
        Room.SingleGameMode = eSINGLE_GAME_MODE.SINGLE_GAME_MODE_PRACTICE;
        Room.IsGameTipMode = true;
        UITutorialMenu menu = Hud.GetGameUI<UITutorialMenu>()!;
        menu.SceneEnter();
        menu.TipId = AimLessonId;
        menu.MissionText = CTextData.GetText("TEACH_AIM_MISSION");
        Hud.UIGameBaseActive(false, typeof(UIPauseButton));
        CaddieMissionManager.Instance.ClearMission();
        Hud.IsCourseUIEnter = false;
        Hud.ShowCourseGameTipEnterUI(enableExit: true, enableHelp: true, enableMission: true);
        pilot.WaitSeconds(2f);
        pilot.TakePicture("lesson");
        pilot.Tap("LessonTip");
        pilot.WaitSeconds(0.6f);
        pilot.Tap("OnClickNext");
        pilot.WaitSeconds(0.3f);
        pilot.TakePicture("lesson-tip");
        pilot.Tap("OnClickClose");
        pilot.WaitSeconds(0.5f);
        Room.IsGameTipMode = false;
        Hud.UIGameBaseActive(false, typeof(UITutorialMenu));
        ShowFirstHole(pilot);
    }

    static void ShowFirstHole(GamePilot pilot)
    {
        Room.IsBuiltInTutorialMode = true;
        for (int ball = 0; ball < 4; ball++) BuiltInContentController.Instance.AddBuiltInTutorialMyHoleInScore();
        UI_NameCardGroupBuiltInTutorial board = CreatePanel<UI_NameCardGroupBuiltInTutorial>("UI_NameCard_BuiltIn");
        board.Init();
        board.IsActive = true;
        Hud.UIGameBaseActive(false, typeof(UIInGameHoleInfo), typeof(UIPauseButton), typeof(UI_InGameCaddieMission));
        Hud.CurrentUINameCardGroup!.IsActive = false;
        pilot.WaitSeconds(0.6f);
        pilot.TakePicture("first-hole");
        board.IsActive = false;
        Room.IsBuiltInTutorialMode = false;
    }
}
