namespace Plumefrolic;

/// <content>The running lesson or guide: a sequence of steps, each of which decides when it is done.</content>
public sealed partial class QuestManager
{
    const uint EndId = 0, NextRowId = 1;

    OrderedDictionary<uint, QuestData> currentSteps = NoSteps;
    int stepIndex;

    /// <summary>The menu in which it started.</summary>
    UIMenuBase? startMenu;

    /// <summary>
    /// The popup that the guide is about; null for a guide about a menu or the course, which waits while a window is open.
    /// </summary>
    public UIPopupBase? SubjectPopup { get; set; }

    public bool IsPlayingTutorial { get; private set; }

    /// <summary>The current step, if it is updated in each frame or waits for an action of the golfer.</summary>
    public QuestData? CurrentQuestData { get; set; }

    QuestData? CurrentStep => stepIndex < currentSteps.Count ? currentSteps.GetAt(stepIndex).Value : null;

    /// <summary>The step after the current one; null if that is the last.</summary>
    public QuestData? NextStep => CurrentStep?.nextId switch
    {
        null or EndId => null,
        NextRowId => stepIndex + 1 < currentSteps.Count ? currentSteps.GetAt(stepIndex + 1).Value : null,
        { } id => currentSteps.GetValueOrDefault(id),
    };

    /// <summary>Whether this is the current step of a running lesson.</summary>
    public bool IsCurrentStep(QuestData step) => IsPlayingTutorial && CurrentStep == step;

    /// <summary>Starts at the step whose event has occurred.</summary>
    public void StartScript(QuestData start, OrderedDictionary<uint, QuestData> steps)
    {
        if (IsPlayingTutorial) // stops the previous guide from waiting and pointing at anything
        {
            CurrentStep?.mProgress.StopQuestType();
            HideTutorialUI();
        }
        (currentSteps, stepIndex, IsPlayingTutorial, startMenu) = (steps, steps.IndexOf(start.mID), true,
            UIWindowManager.Instance?.CurrentMenuBase);
        start.CheckQuestProgress();
    }

    /// <summary>Whether the lesson can continue after a step.</summary>
    public static bool CheckValidNextQuestId(QuestData step, uint nextId)
    {
        bool hasLeftMenu = CSceneMgr.Instance.CurrentScene is SceneDemo && step.mMenuMode != InformationMenu
            && step.mMenuMode != CurrentMenuName;
        return !hasLeftMenu && nextId != step.mID;
    }

    /// <summary>Continues with the step that another one names.</summary>
    public void ContinueWith(uint nextId)
    {
        if (nextId == EndId) EndRun();
        else if (nextId == NextRowId) EnterStep(stepIndex + 1);
        else OnStartQuest(nextId);
    }

    /// <summary>Continues with a step by its number, or ends if there is none.</summary>
    public void OnStartQuest(uint id) => EnterStep(currentSteps.IndexOf(id) is >= 0 and var index ? index : currentSteps.Count);

    void EnterStep(int index)
    {
        stepIndex = index;
        if (CurrentStep is { } step)
        {
            LogManager.Instance.CustomLog(eLOG_TITLE.TUTORIAL, $"Lesson step {step.mID}: {step.mType}");
            step.mProgress.OnEnter();
        }
        else EndRun();
    }

    void EndRun() => IsPlayingTutorial = false;

    void SceneChangedStopTutorial(Scene scene, bool isOnTop)
    {
        if (isOnTop) return;
        StopTutorial();
        HideTutorialUI();
        ResetScene();
    }

    /// <summary>Cancels the running lesson or guide, and unlocks everything that it has locked.</summary>
    public void StopTutorial()
    {
        if (IsPlayingTutorial)
        {
            CurrentStep?.mProgress.StopQuestType();
            ScreenSteps.UnlockAll();
        }
        (currentSteps, stepIndex, IsPlayingTutorial, CurrentQuestData, SubjectPopup) = (NoSteps, 0, false, null, null);
    }

    /// <returns>Whether the current step has handled the key. A window that covers it comes first.</returns>
    public bool OnBackButton() => IsPlayingTutorial && IsUncovered && CurrentStep?.mProgress.OnBackButton() == true;

    /// <summary>Updates the current step. A guide about a popup ends when the popup closes.</summary>
    public void Update(float deltaTime)
    {
        if (SubjectPopup is not (null or { Object: { Destroyed: false, Active: true } })) StopTutorial();
        CurrentQuestData?.mProgress.UpdateTutorial(deltaTime);
    }

    /// <summary>Called when the player has done something for which the current step may be waiting.</summary>
    public void Advance(eQUEST_TYPE completedType)
    {
        if (CurrentQuestData is { } step && step.mType == completedType) step.CheckQuestProgress();
    }
}
