using System.Collections;
using System.Globalization;

namespace Plumefrolic;

/// <summary>Continues a fair in automatic play after a countdown, during which the player can stop it.</summary>
static class AutoNext
{
    const int Seconds = 5;

    /// <summary>Whether the current fair continues by itself. Each round needs a ticket.</summary>
    public static bool Applies => Room.IsSingleGameEventMode && Room.IsAutoPlayMode && Tasks.HOLD_AUTO_RESTART
        && EventModeTicketMgr.Instance.GetTicketCount(Tasks.CurrentPlayQuest.ticketID) > 0;

    public static IEnumerator CountDown(Q4Text text, Action next)
    {
        text.Object.Active = true;
        for (int left = Seconds; left > 0; left--)
        {
            text.text = string.Create(CultureInfo.InvariantCulture, $"{left}s");
            yield return Wait.RealSeconds(1f);
        }
        next();
    }
}
