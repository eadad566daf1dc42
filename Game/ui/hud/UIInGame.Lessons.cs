using System.Collections;

namespace Plumefrolic;

/// <content>The opening of the HUD in a short lesson.</content>
public sealed partial class UIInGame
{
    const float LessonDelay = 0.5f;

    /// <summary>Called when the golfer of a short lesson has reached the ball. Only the first call on each hole has an effect.</summary>
    public void ShowCourseGameTipEnterUI(bool enableExit, bool enableHelp, bool enableMission)
    {
        if (!IsCourseUIEnter) StartRoutine(EnterLesson(enableExit, enableHelp, enableMission));
    }

    IEnumerator EnterLesson(bool enableExit, bool enableHelp, bool enableMission)
    {
        IsCourseUIEnter = true;
        yield return Wait.Seconds(LessonDelay);
        ShowCourseEnterUI(observe: false);
        yield return Wait.Seconds(LessonDelay);
        if (GetGameUI<UITutorialMenu>() is not { } lesson) yield break;
        if (enableExit) lesson.ShowExitAnimation();
        if (enableHelp) lesson.ShowTipPopupAnimation();
        if (enableMission) lesson.ShowMissionTextAnimation();
    }
}
