namespace Plumefrolic;

/// <summary>The guided lessons. There are none yet, so nothing begins one.</summary>
public sealed partial class QuestManager : Singleton<QuestManager>
{
    /// <returns>Whether a lesson has begun, and now decides what happens next.</returns>
    public bool CheckTutorialStartType(eStartTutorialType startTutorialType) => false;
}
