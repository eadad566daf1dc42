namespace Plumefrolic;

/// <summary>Training: a course, its tees, and the rounds on each. Every task that is done there is a star.</summary>
public sealed class UI_Training : UIMenuBase
{
    public InfinityScrollView m_CourseScroll;
    public UIRect m_TeeRow;
    public UIRect m_StageParent;

    /// <summary>The prizes for the course's stars.</summary>
    public UIRect m_Prizes;

    public int SelectedCourse { get; private set; }

    public int SelectedTee { get; private set; }

    public override Metadata Bookmark => new() { { "courseNum", SelectedCourse }, { "teeNum", SelectedTee } };

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        LobbyStage.Open(Golfers.m_leaderCharacter, besideCard: false);
        SelectedCourse = metadata.Get("courseNum", Training.CurrentCourseInPage);
        SelectedTee = metadata.Get("teeNum", Training.CurrentTeeInPage);
        if (!Training.CheckCourseOpen(SelectedCourse + TrainingManager.GROUP_HEADER))
            SelectedCourse = Training.CourseOpenInfoDic.Values.First().CourseNum;
        ShowCourses(resetPosition: true);
        SelectTee(SelectedTee);
        if (Training.CheckNewCourse() is { Count: > 0 } newCourses) Windows.ShowTrainingOpenInfoPopup(newCourses);
    }

    void ShowCourses(bool resetPosition) =>
        m_CourseScroll.Show([.. Training.CourseOpenInfoDic.Values], course => course.CourseNum == SelectedCourse, resetPosition);

    public void SelectCourse(int course)
    {
        SelectedCourse = course;
        ShowCourses(resetPosition: false);
        SelectTee(SelectedTee);
    }

    /// <summary>Only tees with rounds to play are shown.</summary>
    public void SelectTee(int tee)
    {
        int[] tees = [.. Enumerable.Range(1,
            TrainingManager.TeeCount).Where(number => TrainingManager.GetStages(SelectedCourse, number).Any())];
        SelectedTee = tees.Contains(tee) ? tee : tees.FirstOrDefault(1);
        List<UI_TrainingTee> rows = UIUtil.ResizeChildren<UI_TrainingTee>(m_TeeRow, tees.Length);
        for (int i = 0; i < tees.Length; i++) rows[i].SetData(SelectedCourse, tees[i], tees[i] == SelectedTee);
        Act[] stages = [.. TrainingManager.GetStages(SelectedCourse, SelectedTee)];
        List<UI_TrainingItem> items = UIUtil.ResizeChildren<UI_TrainingItem>(m_StageParent, stages.Length);
        for (int i = 0; i < stages.Length; i++) items[i].UpdateData(stages[i], i + 1);
        ShowPrizes();
    }

    void ShowPrizes()
    {
        RewardTotalstar? prizes = Training.GetPrizes(SelectedCourse);
        int count = prizes?.rewardCount.Length ?? 0;
        m_Prizes.Object.Active = count > 0;
        if (prizes is null) return;
        List<UI_TrainingRewardItem> rewardItems = UIUtil.ResizeChildren<UI_TrainingRewardItem>(m_Prizes, count);
        for (int i = 0; i < count; i++) rewardItems[i].SetRewardItem(prizes, i);
    }

    public override void RefreshRender(bool includeInactive)
    {
        base.RefreshRender(includeInactive);
        m_CourseScroll.Show([.. Training.CourseOpenInfoDic.Values], resetPosition: false);
        SelectTee(SelectedTee);
    }
}
