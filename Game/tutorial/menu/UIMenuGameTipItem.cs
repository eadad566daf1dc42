namespace Plumefrolic;

/// <summary>One lesson in the menu.</summary>
public sealed class UIMenuGameTipItem : Component
{
    public Q4Text itemName;
    public Image m_TeacherFace;
    public Q4Text m_Teacher;
    public Image gameTipImage;
    public SceneObject clearObject;
    public SceneObject rewardObject;
    public SceneObject lockObject;
    public Image rewardIcon;
    public Q4Text rewardValue;
    public SceneObject notification;
    public Q4Button button;

    public void SetActData(TutorialAct act, bool isNew, Action<TutorialAct> clickCallback)
    {
        TutorialDataManager lessons = Lessons;
        bool isClear = lessons.GetGameTipLevelClearData(act.mID), isOpen = act.CheckEntryPossibleStage();
        itemName.TextKey = act.mStageName;
        UIUtil.ChangeSprite("Icons/", $"{(act.mTeacher[0] == 'P' ? "caddie" : "golfer")}-{act.mTeacher}", m_TeacherFace);
        m_Teacher.text = CTextData.GetTextFormat("LESSON_TEACHER", StoryCast.GetName(act.mTeacher));
        UIUtil.ChangeSprite(PathData.IMAGE_STUDY_NPT_PATH, act.mStageImg, gameTipImage);
        button.Object.Name = $"{act.mID}";
        button.Clicked.Add(() => clickCallback(act));
        clearObject.Active = isClear;
        lockObject.Active = !isOpen;
        rewardObject.Active = !isClear && isOpen;
        notification.Active = !isClear && isOpen && isNew;
        LessonReward.Show(act.mRewardType, act.mRewardValue, rewardIcon, rewardValue);
    }
}
