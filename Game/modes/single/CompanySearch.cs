namespace Plumefrolic;

/// <summary>
/// Before a round begins, somebody is looked for who plays it beside the player. Nobody can touch anything meanwhile, and a player who
/// waits for long reads why.
/// </summary>
static class CompanySearch
{
    /// <summary>Seconds: the last question may have to wait for its answer.</summary>
    const float Longest = 26f;

    public static void Begin()
    {
        Windows.ShowWaitPopup(Awaited.Company);
        UIWaitBox.Instance?.Expect("COMPANY_COMES", Longest);
    }

    public static void End() => Windows.RemoveWaitPopup(Awaited.Company);
}
