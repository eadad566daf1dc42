namespace Plumefrolic;

/// <content>Which tasks are done for good. The server keeps them as a list of bits, by the numbers of the steps.</content>
public sealed partial class QuestManager
{
    public void LoadClearDataFromServer(ReadOnlySpan<byte> bits)
    {
        foreach (QuestData step in mdicQuestData.Values)
            if (!step.IsScriptStep && step.mID < bits.Length * 8)
                step.SetServerClearInfo((bits[(int)step.mID / 8] >> (int)step.mID % 8 & 1) != 0);
    }

    /// <summary>The server knows that a task is done.</summary>
    public void ConfirmClear(uint id)
    {
        if (mdicQuestData.TryGetValue(id, out QuestData? step)) step.SetServerClearInfo(true);
    }

    /// <summary>A practice round or a lesson begins anew, whatever has happened in it before.</summary>
    public void InitCurrentActTutorialData()
    {
        foreach (QuestData step in CurrentActQuestContainer.Values) step.IsTutorialLocalClear = false;
    }
}
