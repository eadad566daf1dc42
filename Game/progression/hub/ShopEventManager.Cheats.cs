/*
 * Adds three entries to the cheat menu: one rewrites the period of a tab's rows in memory, one
 * moves back the day on which the board was hidden, and one opens the board.
 */
using System.Globalization;

namespace Q4;

/// <content>Lets testers see the events board at other times.</content>
public sealed partial class ShopEventManager
{
    /// <summary>Lasts until the game ends.</summary>
    [CheatMenu("Cheat/EventManager/Set EventManager Time", Help = "A tab of POPUP_TABLE, two times such as 2026-09-01 00:00:00")]
    static void CheatSetPackageEndStartTime(string stringIndex, string stringStartTime, string stringEndTime)
    {
        List<ShopEventData> rows = Instance.GetEventDataByTapIndex(Cheats.Number(stringIndex));
        if (rows.Count == 0) throw new InvalidOperationException($"There is no tab {stringIndex}.");
        foreach (ShopEventData row in rows)
        {
            // A text that is no date leaves that end of the period as it was, so passing "keep"
            // for the start moves the end alone.
            if (IsTime(stringStartTime)) row.stringStartTime = stringStartTime;
            if (IsTime(stringEndTime)) row.stringEndTime = stringEndTime;
            (row.m_SaleControl, row.m_SeasonSale) = (0, 0);
        }
        // The rows are changed in place, so an open board needs this mark to show the new times.
        Changes.Mark();

        static bool IsTime(string text) => DateTime.TryParse(text, CultureInfo.InvariantCulture, out _);
    }

    /// <summary>Pretends that the board was hidden yesterday instead of today.</summary>
    [CheatMenu("Cheat/EventManager/Set NextDate")]
    static void CheatSetNextDate()
    {
        // Subtracts from the stored value, so running it twice goes back two days.
        Instance.LocalData.NotToday -= TimeSpan.FromDays(1);
        Instance.isOpened = false;
        Instance.Save();
    }

    [CheatMenu("Cheat/EventManager/Show EventManager Popup")]
    static void CheatShowPopup() => UIWindowManager.Instance?.ShowPopupEventManager(EVENTMANEGE_TABTYPE.PACKAGE);
}
