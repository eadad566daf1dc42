namespace Plumefrolic;

/// <content>The tasks that are permanently done. The server stores them as bits, by the numbers of the steps.</content>
public sealed partial class QuestManager
{
    public void LoadClearDataFromServer(ReadOnlySpan<byte> bits)
    {
        foreach (QuestData step in mdicQuestData.Values)
            if (!step.IsScriptStep && step.mID < bits.Length * 8)
                step.SetServerClearInfo((bits[(int)step.mID / 8] >> (int)step.mID % 8 & 1) != 0);
    }

    /// <summary>Called when the server has confirmed a task.</summary>
    public void ConfirmClear(uint id)
    {
        if (mdicQuestData.TryGetValue(id, out QuestData? step)) step.SetServerClearInfo(true);
    }

    /// <summary>Resets a practice round or a lesson when it starts again.</summary>
    public void InitCurrentActTutorialData()
    {
        foreach (QuestData step in CurrentActQuestContainer.Values) step.IsTutorialLocalClear = false;
    }
}
