using System.Globalization;

namespace Plumefrolic;

/// <summary>Tells how long a fair stays. One that is there all year doesn't count its days.</summary>
static class FairTexts
{
    public static void ShowTime(Q4Text date, Q4Text left)
    {
        if (Fairs.CurrentTable is not { } fair) return;
        (DateTime start, DateTime end) = fair.GetCurTimes();
        bool isAlways = fair.IsAllYear;
        date.text = isAlways ? CTextData.GetText("FAIR_ALL_YEAR") : $"{Day(start)} - {Day(end)}";
        left.Object.Transform.Parent!.Object.Active = !isAlways;
        left.text = fair.RemainTimeString(eTIME_FORMAT.MODE_COMMON);
    }

    static string Day(DateTime day) => day.ToString("d MMM", CultureInfo.CurrentCulture);
}
