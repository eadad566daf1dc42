namespace Plumefrolic;

/// <summary>A course to train on. One that is closed says what opens it.</summary>
public sealed class UI_TrainingCourse : InfinityCell<CCourseOpenInfo>
{
    public Image m_CourseImage;
    public SceneObject m_CourseSelect;
    public SceneObject m_LockIcon;
    public SceneObject m_Stars;
    public Q4Text m_StarProgressText;
    public SceneObject m_Price;
    public Q4Text m_PriceText;

    CCourseOpenInfo course;

    static TrainingManager Training => TrainingManager.Instance;

    static UIWindowManager Windows => UIWindowManager.Instance!;

    static UI_Training? Menu => Windows.GetMenu<UI_Training>();

    bool IsOpen => Training.CheckCourseOpen(course.ID);

    protected override void Show(CCourseOpenInfo entry)
    {
        course = entry;
        Object.Name = $"Course{entry.CourseNum}";
        UIUtil.ChangeSprite(PathData.IMAGE_COMMON_CARD_COURSE_PATH, $"C{entry.CourseNum:00}", m_CourseImage);
        m_CourseSelect.Active = Menu?.SelectedCourse == entry.CourseNum;
        m_LockIcon.Active = m_Price.Active = !IsOpen;
        m_Stars.Active = IsOpen;
        m_StarProgressText.text = $"{TrainingManager.CheckStarInCourse(entry.CourseNum)}/{TrainingManager.GetMostStars(entry.CourseNum)}";
        m_PriceText.text = CUtil.GetMoneyCommaString(entry.priceOpen);
    }

    public void OnClick()
    {
        if (IsOpen) Menu?.SelectCourse(course.CourseNum);
        else AskToBuy();
    }

    void AskToBuy()
    {
        string name = course.Name, price = CUtil.GetMoneyCommaString(course.priceOpen), grade = CUtil.GetCharGradeStr(course.gradeOpen);
        long missing = course.priceOpen - (long)CAccountLevelData.Instance.AccountInfo.GetMoneyByType(eITEM_TYPE.GOLD, -1);
        if (missing > 0)
            Windows.ShowInstancePopupText(CTextData.GetTextFormat("TRAINING_COURSE_TOO_DEAR", name, price,
                CUtil.GetMoneyCommaString(missing), grade));
        else Windows.ShowMessagePopupWithClose(CTextData.GetTextFormat("TRAINING_COURSE_BUY", name, price, grade), "GOODS_BUY",
            () => CNetwork.Instance.GAME_REQ_TRAINING_COURSE_BUY(course.ID));
    }
}
