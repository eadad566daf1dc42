namespace Plumefrolic;

/// <summary>Leads to the half of the journey that the player has reached.</summary>
sealed class StartQuestDoor() : MenuDoor("UI_StartQuest", MenuDoors.RewardsAndPackages)
{
    protected override bool MayEnter(MenuChange change)
    {
        if (!StartQuestManager.Instance.IsBingo) return true;
        Windows.EnterMenu(eMENU_MODE.START_QUEST_2);
        return false;
    }
}
