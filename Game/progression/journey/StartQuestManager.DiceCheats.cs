using System.Globalization;

namespace Plumefrolic;

/// <content>Lets testers move along the journey.</content>
public sealed partial class StartQuestManager
{
    [CheatMenu("Cheat/StartQuestDice/MissionClear")]
    static void CheatStartDiceQuestMissionClear() => Network.Send(new sGAME_REQ_CHEAT_DICE_MISSION_CLEAR());

    [CheatMenu("Cheat/StartQuestDice/SetBoard", Help = "The lap, the stop")]
    static void CheatStartQuestDiceSetBoard(string round, string board) => RequestBoard(round, board, missionActive: false);

    [CheatMenu("Cheat/StartQuestDice/SetBoardWithMission", Help = "The lap, the stop")]
    static void CheatStartQuestDiceSetBoardWithMission(string round, string board) => RequestBoard(round, board, missionActive: true);

    static void RequestBoard(string round, string board, bool missionActive)
    {
        if (byte.TryParse(round, CultureInfo.InvariantCulture, out byte lap)
            && byte.TryParse(board, CultureInfo.InvariantCulture, out byte stop))
            Network.Send(new sGAME_REQ_CHEAT_DICE_MISSION_BOARD { round = lap, board = stop, missionActive = missionActive });
    }
}
