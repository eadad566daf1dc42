namespace Plumefrolic;

/// <summary>Offers a closed course for training, or shows those that a better grade has opened.</summary>
public sealed class UI_TrainingOpenInfoPopup : UIPopupBase
{
    public Q4Text mPopupTitle;
    public SceneObject mPanelBuy;
    public Image mBuyImage;
    public Q4Text mBuyName;
    public Q4Text mBuyInfoText;
    public UIMoneyButton mBuyPrice;
    public SceneObject mPanelOpen;
    public Q4Text mOpenInfoText;
    public UIRect mOpenList;

    CCourseOpenInfo? offeredCourse;

    public override void OnEnter(Metadata? metadata)
    {
        offeredCourse = metadata?.Get<CCourseOpenInfo>("course");
        (mPanelBuy.Active, mPanelOpen.Active) = (offeredCourse is not null, offeredCourse is null);
        if (offeredCourse is { } course) SetBuyInfo(course);
        else SetOpenInfo(metadata?.Get<IReadOnlyList<CCourseOpenInfo>>("courseList") ?? []);
        base.OnEnter(metadata);
    }

    void SetBuyInfo(CCourseOpenInfo course)
    {
        mPopupTitle.TextKey = "TRAINING_COURSE_CLOSED";
        mBuyName.text = course.Name;
        course.ShowPicture(mBuyImage);
        mBuyInfoText.text = CTextData.GetTextFormat("TRAINING_COURSE_BUY", CUtil.GetCharGradeStr(course.gradeOpen));
        mBuyPrice.SetMoney(course.priceOpen, eITEM_TYPE.GOLD);
    }

    void SetOpenInfo(IReadOnlyList<CCourseOpenInfo> courses)
    {
        mPopupTitle.TextKey = "TRAINING_COURSE_NEW";
        mOpenInfoText.text = CTextData.GetTextFormat("TRAINING_COURSE_OPEN", CUtil.GetCharGradeStr(Matches.AllTimeBestGrade));
        List<UI_TrainingCourseInfo> rows = UIUtil.ResizeChildren<UI_TrainingCourseInfo>(mOpenList, courses.Count);
        for (int i = 0; i < courses.Count; i++) rows[i].Show(courses[i]);
    }

    public void OnClickBuyCourse()
    {
        if (offeredCourse is not { } course || !Windows.CheckFunds(new Price(eITEM_TYPE.GOLD, 0, course.priceOpen))) return;
        OnClose();
        Network.GAME_REQ_TRAINING_COURSE_BUY(course.ID).Await();
    }

    public void OnClickClose() => OnClose();
}
