namespace Plumefrolic;

/// <summary>The first quests of a new player: a journey by the roll of a die, and then bingo.</summary>
public sealed partial class StartQuestManager : Singleton<StartQuestManager>
{
    public eORB_JOURNEY_STATE mStartQuestState = eORB_JOURNEY_STATE.eORB_JOURNEY_BINGO_FINISH;

    /// <summary>Whether a current mission is done in this menu. The server decides whether a visit is enough.</summary>
    public bool HasTaskIn(eMENU_MODE menu) => IsDice ? GetStartQuestMission()?.shotcutMenu == menu
        : IsBingo && GetBingoMissions(Stage, SpinCount).Exists(mission => mission.shotcutMenu == menu);

    public void Parse()
    {
        ParseDice();
        ParseBingo();
    }
}
