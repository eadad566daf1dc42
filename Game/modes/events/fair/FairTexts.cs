using System.Globalization;

namespace Plumefrolic;

/// <summary>Shows what all screens of a fair have in common: its time and the player's tokens.</summary>
static class FairTexts
{
    /// <summary>Shows how long the fair stays. If it stays all year, its remaining days aren't counted.</summary>
    public static void ShowTime(Q4Text date, Q4Text timeLeft)
    {
        if (Fairs.CurrentTable is not { } fair) return;
        (DateTime start, DateTime end) = fair.GetCurTimes();
        bool isAllYear = fair.IsAllYear;
        date.text = isAllYear ? CTextData.GetText("FAIR_ALL_YEAR") : $"{FormatDay(start)} - {FormatDay(end)}";
        timeLeft.Object.Transform.Parent!.Object.Active = !isAllYear;
        timeLeft.text = fair.RemainTimeString(eTIME_FORMAT.MODE_COMMON);
    }

    /// <summary>Shows how many of its tokens the player has. If there is only one kind, the place for the second kind is hidden.</summary>
    public static void ShowTokens(Image icon, Q4Text count, Image secondIcon, Q4Text secondCount)
    {
        IReadOnlyList<int> tokens = Fairs.GetTokens();
        secondCount.Object.Transform.Parent!.Object.Active = tokens.Count > 1;
        if (tokens.Count > 0) ShowToken(tokens[0], icon, count);
        if (tokens.Count > 1) ShowToken(tokens[1], secondIcon, secondCount);
    }

    static void ShowToken(int token, Image icon, Q4Text count)
    {
        UIUtil.ShowItemIcon(eITEM_TYPE.TICKET, token, icon);
        CUtil.SetMiniTooltipLauncher(icon.Object.Get<UIMiniTooltipLauncher>(), eITEM_TYPE.TICKET, token);
        count.text = CUtil.GetMoneyCommaString(EventModeManager.GetEventModeCash(token));
    }

    static string FormatDay(DateTime day) => day.ToString("d MMM", CultureInfo.CurrentCulture);
}
