namespace Plumefrolic;

/// <summary>A button that starts a practice round on one stage.</summary>
public sealed class UIMainMenuCourseSlot : Component
{
    [Optional] public Q4Text? courseTxt;

    public uint m_CourseIndex = 1010;

    public int StartHoleNumber { private get; set; } = 1;

    protected override void OnStarted() => Refresh();

    public void Refresh()
    {
        if (courseTxt is { } text) text.m_TextKey = CStageData.Instance.GetStage(m_CourseIndex)?.mName ?? "";
    }

    public void CourseButtonAction() => CEngine.Instance?.StartGuestPlay(eCHAR_TYPE.TYPE_COUNT, m_CourseIndex, (byte)StartHoleNumber);
}
