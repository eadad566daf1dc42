using System.Collections;
using System.Globalization;

namespace Plumefrolic;

/// <summary>Continues a fair in automatic play after a countdown, during which the player can stop it.</summary>
static class AutoNext
{
    const int CountdownSeconds = 5;

    /// <summary>Whether the current fair continues by itself. Each round needs a ticket.</summary>
    public static bool IsEnabled => Room.IsSingleGameEventMode && Room.IsAutoPlayMode && PlayQuests.HOLD_AUTO_RESTART
        && EventModeTicketMgr.Instance.GetTicketCount(PlayQuests.CurrentPlayQuest.ticketID) > 0;

    public static IEnumerator CountDown(Q4Text text, Action continueRound)
    {
        text.Object.Active = true;
        for (int remainingSeconds = CountdownSeconds; remainingSeconds > 0; remainingSeconds--)
        {
            text.text = string.Create(CultureInfo.InvariantCulture, $"{remainingSeconds}s");
            yield return Wait.RealSeconds(1f);
        }
        continueRound();
    }
}
