namespace Plumefrolic;

/// <summary>
/// A running step of a lesson. Its function decides when it is done: immediately, or when something has happened. Everything that it
/// listens to ends with the step.
/// </summary>
public sealed class TutorialStep(Action<TutorialStep> begin) : QuestTypeBase
{
    Action? leave;
    uint? chosen;

    public StepValues Values => new(mQuestData.m_strValue);

    /// <summary>Called when the lesson is cancelled at this step.</summary>
    public Action? Stopped { get; set; }

    /// <summary>Called in each frame with its duration in seconds, once the step has the player's attention.</summary>
    public Action<float>? EachFrame { get; set; }

    public Action? BackPressed { get; set; }

    /// <summary>Lets others see what the step is waiting for, so that they can report when it has happened.</summary>
    public void MakeCurrent() => Quests.CurrentQuestData = mQuestData;

    /// <summary>Adds an action that is called when the step is over, however it ends.</summary>
    public void Until(Action forget) => leave += forget;

    /// <summary>Completes the step, unless the lesson was cancelled or has already continued.</summary>
    public void Done()
    {
        if (Quests.IsAt(mQuestData)) mQuestData.CheckQuestProgress();
    }

    /// <summary>Chooses between two next steps.</summary>
    /// <param name="usual">Whether to continue as the table says. Otherwise, the step follows whose number is in the other field.</param>
    public void Choose(bool usual, int otherField)
    {
        chosen = usual || !Values.Read(otherField, out uint other) ? mQuestData.nextId : other;
        Done();
    }

    public override void OnEnter()
    {
        (leave, chosen, Stopped, EachFrame, BackPressed) = (null, null, null, null, null);
        ProgressCount = 0;
        begin(this);
    }

    /// <summary>After a choice, the number always stands for a step.</summary>
    public override void Clear()
    {
        if (chosen is not { } next)
        {
            base.Clear();
            return;
        }
        if (!QuestManager.CheckValidNextQuestId(mQuestData, next)) return;
        Leave();
        Quests.OnStartQuest(next);
    }

    public override void OnExit()
    {
        Action? forget = leave;
        leave = null;
        forget?.Invoke();
    }

    public override void StopQuestType()
    {
        OnExit();
        Stopped?.Invoke();
    }

    public override void UpdateTutorial(float deltaTime) => EachFrame?.Invoke(deltaTime);

    public override bool OnBackButton()
    {
        Action? pressed = BackPressed;
        pressed?.Invoke();
        return pressed is not null;
    }
}
