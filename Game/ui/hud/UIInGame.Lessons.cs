using System.Collections;

namespace Plumefrolic;

/// <content>How a lesson's own parts come to the screen.</content>
public sealed partial class UIInGame
{
    const float LessonPause = 0.5f;

    bool lessonComes;

    /// <summary>Brings the course's parts, and then those of the lesson that it asks for.</summary>
    public void ShowCourseGameTipEnterUI(bool enableExit, bool enableHelp, bool enableMission)
    {
        if (!lessonComes) StartRoutine(ShowLesson(enableExit, enableHelp, enableMission));
    }

    IEnumerator ShowLesson(bool enableExit, bool enableHelp, bool enableMission)
    {
        lessonComes = true;
        yield return Wait.Seconds(LessonPause);
        if (GetGameUI<UITutorialMenu>() is { } menu)
        {
            menu.IsActive = true;
            if (enableExit) menu.ShowExitAnimation();
            if (enableHelp) menu.ShowTipPopupAnimation();
            if (enableMission) menu.ShowMissionTextAnimation();
        }
        lessonComes = false;
    }
}
