namespace Plumefrolic;

/// <summary>
/// A running step of a lesson. Its function decides when it is done: immediately, or when something has happened. Everything that it
/// listens to ends with the step.
/// </summary>
public sealed class TutorialStep(Action<TutorialStep> begin) : QuestTypeBase
{
    Action? cleanup;
    uint? nextStepId;

    public StepValues Values => new(mQuestData.m_strValue);

    /// <summary>Called when the lesson is cancelled at this step.</summary>
    public Action? OnStopped { get; set; }

    /// <summary>Called in each frame with its duration in seconds, once the step has the player's attention.</summary>
    public Action<float>? OnEachFrame { get; set; }

    public Action? OnBackPressed { get; set; }

    /// <summary>Lets others see what the step is waiting for, so that they can report when it has happened.</summary>
    public void MakeCurrent() => Quests.CurrentQuestData = mQuestData;

    /// <summary>Adds an action that is called when the step is over, however it ends.</summary>
    public void AddCleanup(Action action) => cleanup += action;

    /// <summary>Completes the step, unless the lesson was cancelled or has already continued.</summary>
    public void Complete()
    {
        if (Quests.IsCurrentStep(mQuestData)) mQuestData.CheckQuestProgress();
    }

    /// <summary>Chooses between two next steps.</summary>
    /// <param name="condition">Whether to continue as the table says. Otherwise, the step follows whose number is in the other
    /// field.</param>
    public void Branch(bool condition, int elseField)
    {
        nextStepId = condition || !Values.TryRead(elseField, out uint elseId) ? mQuestData.nextId : elseId;
        Complete();
    }

    public override void OnEnter()
    {
        (cleanup, nextStepId, OnStopped, OnEachFrame, OnBackPressed) = (null, null, null, null, null);
        ProgressCount = 0;
        begin(this);
    }

    /// <summary>After a choice, the number always stands for a step.</summary>
    public override void Clear()
    {
        if (nextStepId is not { } next)
        {
            base.Clear();
            return;
        }
        if (!QuestManager.CheckValidNextQuestId(mQuestData, next)) return;
        LeaveStep();
        Quests.OnStartQuest(next);
    }

    public override void OnExit()
    {
        Action? finalCleanup = cleanup;
        cleanup = null;
        finalCleanup?.Invoke();
    }

    public override void StopQuestType()
    {
        OnExit();
        OnStopped?.Invoke();
    }

    public override void UpdateTutorial(float deltaTime) => OnEachFrame?.Invoke(deltaTime);

    public override bool OnBackButton()
    {
        Action? handler = OnBackPressed;
        handler?.Invoke();
        return handler is not null;
    }
}
