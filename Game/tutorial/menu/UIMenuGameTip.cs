using System.Collections;

namespace Plumefrolic;

/// <summary>All lessons by level, with the reward for completing each level.</summary>
public sealed class UIMenuGameTip : UIMenuBase
{
    const float CardInterval = 0.05f;

    public UIMenuGameTipTabItem lessonTabOriginal;
    public UIMenuGameTipItem gameTipItemOriginal;
    public Q4Text levelDescription;
    public Q4Text levelRewardDescriptionText;
    public Slider levelClearSlider;
    public Q4Text levelClearSliderText;
    public Image levelClearRewardIcon;
    public Q4Text levelClearRewardText;
    public SceneObject levelClearRewardButton;
    public SceneObject levelNotYet;
    public SceneObject levelClearImage;

    readonly Dictionary<eTutorialTipStageType, UIMenuGameTipTabItem> gameTipTabItemContainer = [];

    Routine? dealRoutine;

    /// <summary>The lessons that were new when the menu was opened. They stay marked on all tabs until it closes.</summary>
    uint[] newLessons = [];

    public eTutorialTipStageType CurrentLessonLevel { get; private set; }

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        newLessons = [.. Story.tutorialActList.Select(static act => act.mID).Where(Lessons.IsNewLesson)];
        LobbyStage.Open(Golfers.m_leaderCharacter, besideCard: false);
        IGrouping<eTutorialTipStageType, TutorialAct>[] levels =
            [.. Story.tutorialActByLevelContainer.Where(static level => level.Any(static act => act.bIsShow))];
        List<UIMenuGameTipTabItem> tabs = UIUtil.CreateGameObject<UIMenuGameTipTabItem>(lessonTabOriginal.Object, levels.Length);
        for (int i = 0; i < levels.Length; i++)
        {
            gameTipTabItemContainer[levels[i].Key] = tabs[i];
            tabs[i].Show(levels[i].Key, Choose);
        }
        Lessons.ClearGameTipRewardInfoCallback = OnRewardCallback;
        ShowLevel(gameTipTabItemContainer.ContainsKey(Lessons.SelectedGameTipTab) ? Lessons.SelectedGameTipTab : levels[0].Key);
        Lessons.EnableDefeatedGameTipNotification = false;
        Lessons.EnableNewGameTipNotification = false;
    }

    public override void OnExit()
    {
        Lessons.ClearGameTipRewardInfoCallback = null;
        base.OnExit();
    }

    void Choose(eTutorialTipStageType level)
    {
        if (level != CurrentLessonLevel) ShowLevel(level);
    }

    void ShowLevel(eTutorialTipStageType level)
    {
        Lessons.SelectedGameTipTab = CurrentLessonLevel = level;
        gameTipTabItemContainer[level].IsOn = true;
        dealRoutine?.Stop();
        dealRoutine = StartRoutine(Deal(ShowCards()));
        ShowProgress();
    }

    List<UIMenuGameTipItem> ShowCards()
    {
        TutorialAct[] lessons = [.. Story.tutorialActByLevelContainer[CurrentLessonLevel].Where(static act => act.bIsShow)];
        List<UIMenuGameTipItem> cards = UIUtil.CreateGameObject<UIMenuGameTipItem>(gameTipItemOriginal.Object, lessons.Length);
        for (int i = 0; i < lessons.Length; i++) cards[i].SetActData(lessons[i], newLessons.Contains(lessons[i].mID), OnClickItem);
        return cards;
    }

    /// <summary>Shows the cards one after the other.</summary>
    static IEnumerator Deal(List<UIMenuGameTipItem> cards)
    {
        foreach (UIMenuGameTipItem card in cards) card.Transform.LocalScale = default;
        foreach (UIMenuGameTipItem card in cards)
        {
            card.Object.Get<ClipPlayer>()!.Play("POPUP_OPEN");
            yield return Wait.Seconds(CardInterval);
        }
    }

    void ShowProgress()
    {
        int number = CurrentLessonLevel == eTutorialTipStageType.SKILL ? 6 : (int)CurrentLessonLevel + 1;
        levelDescription.TextKey = $"TUTORIAL_TIP_COURSE_TIP_{number:D2}";
        levelRewardDescriptionText.Content = CTextData.GetTextFormat("TUTORIAL_TIP_MODE_GARDE_REWARD_02",
            CTextData.GetText($"TUTORIAL_TIP_COURSE_{number:D2}"));
        (int completed, int total) =
            (Story.tutorialActByLevelContainer[CurrentLessonLevel].Count(static act => Lessons.GetGameTipLevelClearData(act.mID)),
                Story.tutorialActByLevelContainer[CurrentLessonLevel].Count());
        levelClearSlider.Value = completed / (float)total;
        levelClearSliderText.Content = $"{completed} / {total}";
        if (Lessons.GetTutorialTipGradeRewardData(CurrentLessonLevel) is { } reward)
        {
            LessonReward.Show(reward.rewardType, reward.rewardValue, levelClearRewardIcon, levelClearRewardText);
            CUtil.SetMiniTooltipLauncher(levelClearRewardIcon.Object.Get<UIMiniTooltipLauncher>(), reward.rewardType, 0);
        }
        levelClearImage.Active = Lessons.IsReceivedLessonLevelClearReward(CurrentLessonLevel);
        levelClearRewardButton.Active = Lessons.IsLessonLevelReward(CurrentLessonLevel);
        levelNotYet.Active = !levelClearImage.Active && !levelClearRewardButton.Active;
        gameTipTabItemContainer[CurrentLessonLevel].ShowNotification();
    }

    void OnClickItem(TutorialAct act)
    {
        if (act.CheckEntryPossibleStage()) UIWindowManager.Instance?.ShowGameTipPopup(act.mID, isOpenGameTipMenu: true);
        else UIWindowManager.Instance?.ShowInstancePopupText(CTextData.GetTextFormat("TUTORIAL_TIP_MODE_STAGE_OPEN",
            CTextData.GetText($"{act.mOpenCondition}")));
    }

    /// <summary>Takes the reward for a level. Only one request is sent at a time, because the answers don't name their subject.</summary>
    public void OnClickLessonClearReward()
    {
        if (Lessons.CurrentClearId is null && Lessons.IsLessonLevelReward(CurrentLessonLevel))
            Network.ClearLesson((uint)CurrentLessonLevel, static () => { });
    }

    /// <summary>Shows a reward. It may also be for a lesson that was only now reported to the server.</summary>
    void OnRewardCallback(ITEM_INFO reward, long previousAmount)
    {
        LessonReward.ShowAddedMoney(reward, previousAmount, levelClearRewardText.Rect);
        dealRoutine?.Stop();
        ShowCards();
        ShowProgress();
    }
}
