namespace Plumefrolic;

/// <summary>The first quests of a new player. How far they are is known; they can't be played yet.</summary>
public sealed class StartQuestManager : Singleton<StartQuestManager>
{
    public eORB_JOURNEY_STATE mStartQuestState = eORB_JOURNEY_STATE.eORB_JOURNEY_BINGO_FINISH;
}
