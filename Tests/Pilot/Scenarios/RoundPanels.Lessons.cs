using NetMessage;

namespace Plumefrolic.Pilot;

/// <content>The panels of short lessons.</content>
sealed partial class RoundPanels
{
    const uint AimTip = 101;

    static void Lesson(GamePilot pilot)
    {
        Room.m_GameRuleType = eGAME_RULE.STROKE;
        Room.SingleGameMode = eSINGLE_GAME_MODE.SINGLE_GAME_MODE_PRACTICE;
        Room.IsGameTipMode = true;
        UITutorialMenu menu = Hud.GetGameUI<UITutorialMenu>()!;
        menu.SceneEnter();
        menu.TipId = AimTip;
        menu.MissionText = CTextData.GetText("TEACH_AIM_MISSION");
        Hud.UIGameBaseActive(false, typeof(UIPauseButton));
        CaddieMissionManager.Instance.Forget();
        Hud.IsCourseUIEnter = false;
        Hud.ShowCourseGameTipEnterUI(enableExit: true, enableHelp: true, enableMission: true);
        pilot.Seconds(2f);
        pilot.Picture("lesson");
        pilot.Tap("LessonTip");
        pilot.Seconds(0.6f);
        pilot.Tap("OnClickNext");
        pilot.Seconds(0.3f);
        pilot.Picture("lesson-tip");
        pilot.Tap("OnClickClose");
        pilot.Seconds(0.5f);
        Room.IsGameTipMode = false;
        Hud.UIGameBaseActive(false, typeof(UITutorialMenu));
        FirstHole(pilot);
    }

    static void FirstHole(GamePilot pilot)
    {
        Room.IsBuiltInTutorialMode = true;
        for (int ball = 0; ball < 4; ball++) BuiltInContentController.Instance.AddBuiltInTutorialMyHoleInScore();
        UI_NameCardGroupBuiltInTutorial board = Place<UI_NameCardGroupBuiltInTutorial>("UI_NameCard_BuiltIn");
        board.Init();
        board.IsActive = true;
        Hud.UIGameBaseActive(false, typeof(UIInGameHoleInfo), typeof(UIPauseButton), typeof(UI_InGameCaddieMission));
        Hud.CurrentUINameCardGroup!.IsActive = false;
        pilot.Seconds(0.6f);
        pilot.Picture("first-hole");
        board.IsActive = false;
        Room.IsBuiltInTutorialMode = false;
    }
}
