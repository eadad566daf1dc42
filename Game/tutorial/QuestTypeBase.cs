namespace Plumefrolic;

/// <summary>Decides when a step of a quest is done, and what it does while it is the running step of a lesson.</summary>
public class QuestTypeBase
{
    public QuestData mQuestData { get; private set; } = null!;

    /// <summary>How often it has succeeded.</summary>
    public int ProgressCount { get; set; }

    public void Belong(QuestData step) => mQuestData = step;

    /// <returns>Whether it is done.</returns>
    public bool CheckQuestClear() => ++ProgressCount >= mQuestData.mCount;

    /// <summary>It is done, and the lesson goes on.</summary>
    public virtual void Clear()
    {
        if (!QuestManager.CheckValidNextQuestId(mQuestData, mQuestData.nextId)) return;
        Leave();
        Quests.GoOn(mQuestData.nextId);
    }

    protected void Leave()
    {
        OnExit();
        ProgressCount = mQuestData.mCount;
        Quests.CurrentQuestData = null;
    }

    public virtual void OnEnter() { }

    public virtual void OnExit() { }

    /// <summary>The lesson ends before the step is done.</summary>
    public virtual void StopQuestType() { }

    /// <summary>Runs in each frame in which the step has the player's attention.</summary>
    public virtual void UpdateTutorial(float deltaTime) { }

    /// <returns>Whether the step wanted the key: else it does what it always does.</returns>
    public virtual bool OnBackButton() => false;
}
