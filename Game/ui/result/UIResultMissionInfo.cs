using System.Collections;

namespace Plumefrolic;

/// <summary>The quests of a training round, with their rewards.</summary>
public sealed class UIResultMissionInfo : Component
{
    public UIResultMissionInfoSlot[] missionInfoSlotList;
    public float slotDelay;

    public void SetUI(UIRoundResultSingle result)
    {
        Object.Active = true;
        foreach (UIResultMissionInfoSlot slot in missionInfoSlotList) slot.Object.Active = false;
        StartRoutine(ShowSlots(result, Story.CurActInstance.mPlayerQuest));
    }

    IEnumerator ShowSlots(UIRoundResultSingle result, IReadOnlyList<QuestData> quests)
    {
        for (int i = 0; i < Math.Min(quests.Count, missionInfoSlotList.Length); i++)
        {
            yield return Wait.Seconds(slotDelay);
            missionInfoSlotList[i].SetUI(quests[i], isNew: result.GetResultMissionInfoTrainingFromServer((int)quests[i].mID) is not null);
        }
    }
}
