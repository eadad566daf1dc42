using System.Collections;

namespace Plumefrolic;

/// <summary>
/// An announcement at the start or the end of a tour. It closes at a touch or by itself, and then the tour's menu continues.
/// </summary>
public abstract class UICompetitionNotice : UIPopupBase
{
    const float ReadingDuration = 4f;

    public Image m_gradeImg;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        UICompetitionUtil.DrawGrade(m_gradeImg, (eTOUR_GRADE)Tour.CompetitionInfo.grade);
        EnableBackgroundClose = EnableBackButtonTouchClose = false;
        StartRoutine(CoroutineClose());
    }

    IEnumerator CoroutineClose()
    {
        yield return Wait.Seconds(ReadingDuration);
        OnClose();
    }

    public override void OnClose()
    {
        base.OnClose();
        if (UIWindowManager.Instance?.GetMenu<UICompetition>() is { } menu) ContinueMenu(menu);
    }

    protected abstract void ContinueMenu(UICompetition menu);
}
