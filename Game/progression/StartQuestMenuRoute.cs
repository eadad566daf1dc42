namespace Plumefrolic;

/// <summary>Leads to the current half of the journey. Disappears when the journey is over.</summary>
sealed class StartQuestMenuRoute() : MenuRoute("UI_StartQuest", MenuRoutes.RewardAndPackageRequests)
{
    public override bool Exists => base.Exists && Journey.mStartQuestState != eORB_JOURNEY_STATE.eORB_JOURNEY_BINGO_FINISH;

    protected override bool CanEnter(MenuChange change)
    {
        if (!base.CanEnter(change)) return false;
        if (!Journey.IsBingo) return true;
        Windows.EnterMenu(eMENU_MODE.START_QUEST_2);
        return false;
    }
}
