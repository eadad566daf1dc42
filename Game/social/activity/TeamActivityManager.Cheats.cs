/*
 * Adds cheat menu commands that change points or finish work by asking the server, not by editing
 * the local state. Only the panel command sends nothing: it repeats the notification with the
 * points as they are.
 */
using System.Globalization;

namespace Plumefrolic;

/// <content>Shortens the work for testers.</content>
public sealed partial class TeamActivityManager
{
    /// <summary>
    /// Sets the total; CheatTriModeAddTP therefore adds the current points first, so 250 held and
    /// 50 more send 300.
    /// </summary>
    [CheatMenu("Cheat/Campus/Points", Help = "How many")]
    static void CheatPoints(string points)
    {
        if (int.TryParse(points, CultureInfo.InvariantCulture, out int count))
            Network.Send(new sGAME_REQ_CHEAT_SET_CAMPUS_COIN { campusCoin = count });
    }

    /// <summary>Adds points, as tasks of the weekly challenge do.</summary>
    [CheatMenu("Cheat/2_TriMode/Get TP", Help = "How many more")]
    static void CheatTriModeAddTP(string addTPstring) => CheatPoints($"{Instance.CurrentTeamActivityPoint + Cheats.Number(addTPstring)}");

    [CheatMenu("Cheat/2_TriMode/Get TP Panel")]
    static void CheatTriModeShowTPPanel() => Instance.NotifyPointsAdded();

    [CheatMenu("Cheat/Campus/FinishWork")]
    static void CheatFinishWork()
    {
        foreach (TeamActivityStateInfo stateInfo in Instance.BusyPlaces)
            Network.Send(new sGAME_REQ_CHEAT_CAMPUS_ACTIVITY_FINISH { placeId = stateInfo.PlaceType });
        // Fetches the campus again after the finish requests, one for each busy place.
        Network.RequestAgain(eSERVER_GAME_REQ.GAME_REQ_CAMPUS_INFO);
    }
}
