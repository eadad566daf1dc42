namespace Plumefrolic;

/// <summary>
/// Searches for a recorded rival to play the round beside the player. All input is blocked meanwhile, and a player who waits for long is
/// told the reason.
/// </summary>
static class CompanySearch
{
    /// <summary>Seconds. The last request may take a while to be answered.</summary>
    const float Longest = 26f;

    public static void Begin()
    {
        Windows.ShowWaitPopup(Awaited.Company);
        UIWaitBox.Instance?.Expect("COMPANY_COMES", Longest);
    }

    public static void End() => Windows.RemoveWaitPopup(Awaited.Company);
}
