namespace Plumefrolic;

/// <summary>The first quests of a new player: a journey by the roll of a die, and then bingo.</summary>
public sealed partial class StartQuestManager : Singleton<StartQuestManager>
{
    public eORB_JOURNEY_STATE mStartQuestState = eORB_JOURNEY_STATE.eORB_JOURNEY_BINGO_FINISH;

    public void Parse()
    {
        ParseDice();
        ParseBingo();
    }
}
