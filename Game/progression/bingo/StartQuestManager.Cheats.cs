/*
 * Sends the testers' two requests and changes nothing locally. The card changes only when the
 * handlers in CNetwork pass the server's answers to SetBingo.
 */
using System.Globalization;

namespace Plumefrolic;

/// <content>Lets testers advance on the bingo cards.</content>
public sealed partial class StartQuestManager
{
    [CheatMenu("Cheat/StartQuestBingo/MissionClear")]
    static void CheatStartQuestBingoMissionClear() => Network.Send(new sGAME_REQ_CHEAT_CURRENT_BINGO_MISSION_COMPLETE());

    [CheatMenu("Cheat/StartQuestBingo/SetBoard", Help = "The card from 1 to 3, spins from 0 to 4")]
    static void CheatStartQuestBingoSetBoard(string stage, string roulette)
    {
        // Both texts must be whole numbers from 0 to 255. For "x" or "300", nothing is sent.
        if (byte.TryParse(stage, CultureInfo.InvariantCulture, out byte card)
            && byte.TryParse(roulette, CultureInfo.InvariantCulture, out byte spinCount))
            Network.Send(new sGAME_REQ_CHEAT_BINGO_MISSION { stageID = card, rouletteRound = spinCount });
    }
}
