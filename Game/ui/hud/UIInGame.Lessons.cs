using System.Collections;

namespace Plumefrolic;

/// <content>How the screen of a short lesson appears.</content>
public sealed partial class UIInGame
{
    const float BeforeLesson = 0.5f;

    /// <summary>The golfer of a short lesson has come to the ball. Only the first call of a hole counts.</summary>
    public void ShowCourseGameTipEnterUI(bool enableExit, bool enableHelp, bool enableMission)
    {
        if (!IsCourseUIEnter) StartRoutine(EnterLesson(enableExit, enableHelp, enableMission));
    }

    IEnumerator EnterLesson(bool enableExit, bool enableHelp, bool enableMission)
    {
        IsCourseUIEnter = true;
        yield return Wait.Seconds(BeforeLesson);
        ShowCourseEnterUI(observe: false);
        yield return Wait.Seconds(BeforeLesson);
        if (GetGameUI<UITutorialMenu>() is not { } lesson) yield break;
        if (enableExit) lesson.ShowExitAnimation();
        if (enableHelp) lesson.ShowTipPopupAnimation();
        if (enableMission) lesson.ShowMissionTextAnimation();
    }
}
