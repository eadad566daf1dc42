namespace Plumefrolic;

/// <content>The running lesson or guide: one step after the other, each of which says when it is done.</content>
public sealed partial class QuestManager
{
    const uint End = 0, NextRow = 1;

    OrderedDictionary<uint, QuestData> group = Nothing;
    int place;

    /// <summary>The menu in which the script began.</summary>
    UIMenuBase? begunIn;

    /// <summary>
    /// The popup that the script is about. For one about a menu, or about the course, there is none: a player who looks at a window hears
    /// it afterwards.
    /// </summary>
    public UIPopupBase? Stage { get; set; }

    public bool IsPlayingTutorial { get; private set; }

    /// <summary>The running step, if it wants each frame or waits for something that the golfer does.</summary>
    public QuestData? CurrentQuestData { get; set; }

    QuestData? StepAtPlace => place < group.Count ? group.GetAt(place).Value : null;

    /// <summary>What comes after the running step; null if that is the last.</summary>
    public QuestData? NextStep => StepAtPlace?.nextId switch
    {
        null or End => null,
        NextRow => place + 1 < group.Count ? group.GetAt(place + 1).Value : null,
        { } id => group.GetValueOrDefault(id),
    };

    /// <summary>Whether a lesson is being carried out, and has come to this step.</summary>
    public bool IsAt(QuestData step) => IsPlayingTutorial && StepAtPlace == step;

    /// <summary>Begins at a step that has taken its event.</summary>
    public void Begin(QuestData start, OrderedDictionary<uint, QuestData> steps)
    {
        if (IsPlayingTutorial) // the guide that waited there waits no more, and points at nothing
        {
            StepAtPlace?.mProgress.StopQuestType();
            HideTutorialUI();
        }
        (group, place, IsPlayingTutorial, begunIn) = (steps, steps.IndexOf(start.mID), true, UIWindowManager.Instance?.CurrentMenuBase);
        start.CheckQuestProgress();
    }

    /// <summary>Whether the lesson may go on from a step.</summary>
    public static bool CheckValidNextQuestId(QuestData step, uint nextId)
    {
        bool hasLeft = CSceneMgr.Instance.CurrentScene is SceneDemo && step.mMenuMode != InformationMenu
            && step.mMenuMode != CurrentMenuName;
        return !hasLeft && nextId != step.mID;
    }

    /// <summary>Leads to the step that another one names.</summary>
    public void GoOn(uint nextId)
    {
        if (nextId == End) EndRun();
        else if (nextId == NextRow) Enter(place + 1);
        else OnStartQuest(nextId);
    }

    /// <summary>Leads to a step by its number, or ends if there is none.</summary>
    public void OnStartQuest(uint id) => Enter(group.IndexOf(id) is >= 0 and var found ? found : group.Count);

    void Enter(int next)
    {
        place = next;
        if (StepAtPlace is { } step)
        {
            LogManager.Instance.CustomLog(eLOG_TITLE.TUTORIAL, $"Lesson step {step.mID}: {step.mType}");
            step.mProgress.OnEnter();
        }
        else EndRun();
    }

    void EndRun() => IsPlayingTutorial = false;

    void SceneChangedStopTutorial(Scene scene, bool onTop)
    {
        if (onTop) return;
        StopTutorial();
        HideTutorialUI();
        ForgetScene();
    }

    /// <summary>Breaks the running script off. Nothing that it has locked stays locked.</summary>
    public void StopTutorial()
    {
        if (IsPlayingTutorial)
        {
            StepAtPlace?.mProgress.StopQuestType();
            ScreenSteps.UnlockAll();
        }
        (group, place, IsPlayingTutorial, CurrentQuestData, Stage) = (Nothing, 0, false, null, null);
    }

    /// <returns>Whether the running step wanted the key. A window that has opened over it comes first.</returns>
    public bool OnBackButton() => IsPlayingTutorial && IsHeard && StepAtPlace?.mProgress.OnBackButton() == true;

    /// <summary>The guide to a popup leaves with it.</summary>
    public void Update(float deltaTime)
    {
        if (Stage is not (null or { Object: { Destroyed: false, Active: true } })) StopTutorial();
        CurrentQuestData?.mProgress.UpdateTutorial(deltaTime);
    }

    /// <summary>The player has done something that the running step may wait for.</summary>
    public void Advance(eQUEST_TYPE done)
    {
        if (CurrentQuestData is { } step && step.mType == done) step.CheckQuestProgress();
    }
}
