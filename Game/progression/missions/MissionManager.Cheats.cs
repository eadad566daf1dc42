/*
 * Turns a tester's two typed texts into one server request, without touching local progress here.
 */
using System.Globalization;

namespace Q4;

/// <content>Lets testers complete missions.</content>
public sealed partial class MissionManager
{
    [CheatMenu("Cheat/Mission/MissionCount", Help = "A mission of GAME_MISSION_TABLE, and how often: 50, 2")]
    static void CheatSetLadderPoint(string missionId, string count)
    {
        // Both must parse as integers; "50" and "x" send nothing, without a message.
        if (int.TryParse(missionId, CultureInfo.InvariantCulture, out int mission)
            && int.TryParse(count, CultureInfo.InvariantCulture, out int times))
            Network.Send(new sGAME_REQ_CHEAT_MISSION_COUNT { missionID = mission, count = times });
    }
}
