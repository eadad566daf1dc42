namespace Plumefrolic;

/// <summary>
/// A step of a lesson while it runs. What it does is a function, which says when the step is done: at once, or when something that it waits
/// for has happened. Whatever it has begun to listen to ends with it.
/// </summary>
public sealed class TutorialStep(Action<TutorialStep> begin) : QuestTypeBase
{
    Action? leave;
    uint? chosen;

    public StepValues Values => new(mQuestData.m_strValue);

    /// <summary>Runs when the lesson is broken off here.</summary>
    public Action? Stopped { get; set; }

    /// <summary>Hears each frame, with its seconds, once the step has the player's attention.</summary>
    public Action<float>? EachFrame { get; set; }

    public Action? BackPressed { get; set; }

    /// <summary>Others may look at what the step waits for, and say that it has happened.</summary>
    public void TakeAttention() => Quests.CurrentQuestData = mQuestData;

    /// <summary>Runs when the step is over, however it ends.</summary>
    public void Until(Action forget) => leave += forget;

    /// <summary>What comes after the lesson was broken off, or gone on, has nobody to tell.</summary>
    public void Done()
    {
        if (Quests.IsAt(mQuestData)) mQuestData.CheckQuestProgress();
    }

    /// <summary>The way parts here.</summary>
    /// <param name="usual">Goes on as the table says; else with the step that a field names.</param>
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

    /// <summary>Where the way parts, a number is always that of a step.</summary>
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
