using System.Collections;

namespace Plumefrolic;

/// <summary>Announces a new week of the open invitational. Closes at a touch or by itself.</summary>
public sealed class UI_OpenInvitationalStartPopup : UIPopupBase
{
    const float ANIMATION_DELAY = 5f;

    public Q4Text m_gradeText;
    public Q4Text m_courseText;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        m_gradeText.TextKey = Invitational.GetRule()?.groupText ?? "";
        m_courseText.text = $"{GetCourseName(0)}\n{GetCourseName(1)}";
        StartRoutine(CoroutineClose());
    }

    static string GetCourseName(int round) => CStageData.Instance.GetStage(Invitational.GetCourse()?.GetStage(round) ?? 0) is { } stage
        ? CTextData.GetText(stage.mName) : "";

    IEnumerator CoroutineClose()
    {
        yield return Wait.Seconds(ANIMATION_DELAY);
        OnClose();
    }

    public void OnClickClose() => OnClose();
}
