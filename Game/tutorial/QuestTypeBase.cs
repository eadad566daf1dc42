namespace Plumefrolic;

/// <summary>Decides when a step of a quest is done, and what it does while it is the current step of a lesson.</summary>
public class QuestTypeBase
{
    public QuestData mQuestData { get; private set; } = null!;

    /// <summary>How often it has succeeded.</summary>
    public int ProgressCount { get; set; }

    public void SetData(QuestData step) => mQuestData = step;

    /// <returns>Whether it is done.</returns>
    public bool CheckQuestClear() => ++ProgressCount >= mQuestData.mCount;

    /// <summary>Called when the step is done, to continue the lesson.</summary>
    public virtual void Clear()
    {
        if (!QuestManager.CheckValidNextQuestId(mQuestData, mQuestData.nextId)) return;
        LeaveStep();
        Quests.ContinueWith(mQuestData.nextId);
    }

    protected void LeaveStep()
    {
        OnExit();
        ProgressCount = mQuestData.mCount;
        Quests.CurrentQuestData = null;
    }

    public virtual void OnEnter() { }

    public virtual void OnExit() { }

    /// <summary>Called when the lesson ends before the step is done.</summary>
    public virtual void StopQuestType() { }

    /// <summary>Called in each frame while the step has the player's attention.</summary>
    public virtual void UpdateTutorial(float deltaTime) { }

    /// <returns>Whether the step has handled the key. Otherwise the key has its normal function.</returns>
    public virtual bool OnBackButton() => false;
}
