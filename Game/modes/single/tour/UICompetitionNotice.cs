using System.Collections;

namespace Plumefrolic;

/// <summary>A word at the begin or the end of a tour. It goes at any touch, or by itself, and then the tour's menu goes on.</summary>
public abstract class UICompetitionNotice : UIPopupBase
{
    const float SecondsToRead = 4f;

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
        yield return Wait.Seconds(SecondsToRead);
        OnClose();
    }

    public override void OnClose()
    {
        base.OnClose();
        if (UIWindowManager.Instance?.GetMenu<UICompetition>() is { } menu) GoOn(menu);
    }

    protected abstract void GoOn(UICompetition menu);
}
