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
    }
}
