namespace Plumefrolic;

/// <summary>A lesson is learned: what it brings, and which one comes next.</summary>
public sealed class UIGameTipResult : UIPopupBase
{
    public Q4Text clearInfo;
    public Image lessonImage;
    public SceneObject reward;
    public Image rewardIcon;
    public Q4Text rewardValue;
    public SceneObject next;
    public Q4Text nextInfo;
    public Image nextImage;
    public SceneObject nextGameTipButton;

    TutorialAct lesson;

    static TutorialDataManager Lessons => TutorialDataManager.Instance;

    TutorialAct? Next => StoryManager.Instance.GetTutorialAct(lesson.mNextStage) is { } act && act.CheckEntryPossibleStage() ? act : null;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        EnableBackgroundClose = EnableBackButtonTouchClose = false;
        SoundManager.Instance?.PlayGameSE("SE_Play_UI_result_text", 1f);
        lesson = metadata!.Get<TutorialAct>("TutorialAct")!;
        SetText();
        CPlayerManager.MyPlayerInstance()?.SetState(PLAYERSTATE.PS_HOLEOUT);
        Lessons.ClearGameTipRewardInfoCallback = ShowMoneyBarPopup;
        CNetwork.Instance.ClearLesson(lesson.mID, static () => { });
    }

    void SetText()
    {
        clearInfo.TextKey = lesson.mStageName;
        UIUtil.ChangeSprite(PathData.IMAGE_STUDY_NPT_PATH, lesson.mStageImg, lessonImage);
        next.Active = nextGameTipButton.Active = Next is not null;
        if (Next is { } following)
        {
            nextInfo.TextKey = following.mStageName;
            UIUtil.ChangeSprite(PathData.IMAGE_STUDY_NPT_PATH, following.mStageImg, nextImage);
        }
        reward.Active = !Lessons.GetGameTipLevelClearData(lesson.mID) && lesson.mRewardValue > 0;
        LessonPresent.Show(lesson.mRewardType, lesson.mRewardValue, rewardIcon, rewardValue);
    }

    void ShowMoneyBarPopup(ITEM_INFO item, int before) => LessonPresent.Fly(item, before, rewardIcon.Rect);

    public void OnClickNext()
    {
        if (Next is { } following) Leave(() => CEngine.Instance!.NextGameForGameTip(following.mID));
    }

    public void OnClickExit() => Leave(CEngine.Instance!.EndGame);

    void Leave(Action then) => BlackFade.Across(() =>
    {
        OnClose(isForceClose: true, isAnimationSkip: true);
        then();
    });

    public override void OnExit()
    {
        base.OnExit();
        Lessons.ClearGameTipRewardInfoCallback = null;
    }
}
