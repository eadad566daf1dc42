namespace Plumefrolic;

/// <summary>The end of a passed lesson: its content, its rewards and the next lesson.</summary>
public sealed class UIGameTipResult : UIPopupBase
{
    public Image m_Speaker;
    public Image m_Picture;
    public Q4Text clearInfo;
    public SceneObject reward;
    public Image rewardIcon;
    public Q4Text rewardValue;
    public SceneObject next;
    public Image m_NextPicture;
    public Q4Text nextInfo;
    public SceneObject nextGameTipButton;

    TutorialAct currentActData;
    TutorialAct? nextLesson;
    bool isNew, isLeaving;

    protected override void OnCreated()
    {
        base.OnCreated();
        EnableBackgroundClose = EnableBackButtonTouchClose = false;
    }

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        SoundManager.Instance?.PlayGameSE("SE_Play_UI_result_text", 1f);
        currentActData = metadata!.Get<TutorialAct>("TutorialAct")!;
        SetText();
        CPlayerManager.MyPlayerInstance()?.SetState(PLAYERSTATE.PS_HOLEOUT);
        Lessons.ClearGameTipRewardInfoCallback = ShowMoneyBarPopup;
        Network.ClearLesson(currentActData.mID, static () => { });
    }

    void SetText()
    {
        string golfer = $"{CEngine.LessonGolfer}";
        UIUtil.ChangeSprite($"{PathData.UI_PATH}TALK/{golfer}/{golfer}_GRIN", m_Speaker);
        clearInfo.TextKey = currentActData.mStageName;
        UIUtil.ChangeSprite(PathData.IMAGE_STUDY_NPT_PATH, currentActData.mStageImg, m_Picture);
        isNew = !Lessons.GetGameTipLevelClearData(currentActData.mID);
        reward.Active = isNew && currentActData is { mRewardType: not eITEM_TYPE.NONE, mRewardValue: > 0 };
        UIUtil.ShowItemIcon(currentActData.mRewardType, -1, rewardIcon);
        rewardValue.text = CUtil.GetMoneyCommaString(currentActData.mRewardValue);
        ShowNext(currentActData.CheckEntryPossibleStage() ? Story.GetTutorialAct(currentActData.mNextStage) : null);
    }

    void ShowNext(TutorialAct? lesson)
    {
        nextLesson = lesson?.CheckEntryPossibleStage() == true ? lesson : null;
        next.Active = nextGameTipButton.Active = nextLesson is not null;
        if (nextLesson is null) return;
        nextInfo.text = CTextData.GetTextFormat("LESSON_NEXT_WITH", CTextData.GetText(nextLesson.mStageName),
            StoryCast.GetName(nextLesson.mTeacher));
        UIUtil.ChangeSprite(PathData.IMAGE_STUDY_NPT_PATH, nextLesson.mStageImg, m_NextPicture);
    }

    void ShowMoneyBarPopup(ITEM_INFO item, long previousBalance)
    {
        UI_TopBarItemControl.eTopbarItemType money = CConst.ItemTypeToTopbarItem((eITEM_TYPE)item.itemType);
        Windows?.ShowMoneyBarPopup([new MoneyEffectData(money, item.itemCount, rewardIcon.Rect, originalMoneyValue: previousBalance)]);
    }

    public void OnClickNext()
    {
        if (nextLesson!.CanStart()) Leave(() => GameEngine.NextGameForGameTip(nextLesson.mID));
    }

    /// <summary>After the last lesson that is currently available, leads the player to training if it is unlocked.</summary>
    public void OnClickExit() => Leave(() =>
    {
        if (isNew && Lessons.IsGameTipAllClearByEnteryPossibleStage && Windows.GetMenuOpenConditions(eMENU_MODE.TRAINING_MODE))
            DeferredNotifications.ShowWhenIdle(static windows => windows.ShowTrainingEntrance());
        GameEngine.EndGame();
    });

    /// <summary>
    /// Handles only the first press of any button. The server was notified at the end of the lesson, so there is no need to wait.
    /// </summary>
    void Leave(Action action)
    {
        if (isLeaving) return;
        isLeaving = true;
        BlackFade.Run(() =>
        {
            Windows?.GetPopup<UI_MoneyAlarm>()?.ForceClose();
            OnClose(isForceClose: true, isAnimationSkip: true);
            action();
        });
    }

    public override void OnExit()
    {
        base.OnExit();
        Lessons.ClearGameTipRewardInfoCallback = null;
    }
}

public static class GameTipWindows
{
    public static UIPopupBase? ShowGameTipResult(this UIWindowManager windows, TutorialAct lesson) =>
        windows.ShowMenuPopup(PathData.UI_PREFAB_PATH, "UIMenuGameTip_Result", new Metadata { { "TutorialAct", lesson } });
}
