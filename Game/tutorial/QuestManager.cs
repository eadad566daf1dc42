namespace Plumefrolic;

/// <summary>The guided lessons. There are none yet, so nothing begins one.</summary>
public sealed partial class QuestManager : Singleton<QuestManager>
{
    /// <summary>What the player has to do now; null while no lesson runs.</summary>
    public QuestData? CurrentQuestData { get; set; }

    /// <returns>Whether a lesson has begun, and now decides what happens next.</returns>
    public bool CheckTutorialStartType(eStartTutorialType startTutorialType) => false;

    /// <summary>The player has done something that the present step may wait for.</summary>
    public void Advance(eQUEST_TYPE done)
    {
        if (CurrentQuestData is { } step && step.mType == done) step.mClear = true;
    }
}
