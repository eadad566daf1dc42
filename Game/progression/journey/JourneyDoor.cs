namespace Plumefrolic;

/// <summary>Leads to the journey, and when that is over, to the bingo cards. In the end there is nothing left to do.</summary>
sealed class JourneyDoor() : MenuDoor("UI_StartQuest", MenuDoors.RewardsAndPackages)
{
    static StartQuestManager Journey => StartQuestManager.Instance;

    public override bool Exists => Journey.IsDice ? base.Exists : Journey.IsBingo && UIWindowManager.HasMenu(eMENU_MODE.START_QUEST_2);

    protected override void Ask(MenuChange change)
    {
        if (Journey.IsDice) base.Ask(change);
        else Windows.ChangeMenu(eMENU_MODE.START_QUEST_2);
    }
}
