namespace Plumefrolic;

/// <summary>
/// Searches for a recorded rival to play the round beside the player. All input is blocked meanwhile, and a player who waits for long is
/// told the reason.
/// </summary>
static class OpponentSearch
{
    /// <summary>The longest that a search can take in seconds, including the answer to its last request.</summary>
    const float MaxDuration = 26f;

    public static void Begin()
    {
        Windows.ShowWaitPopup(WaitReason.OtherPlayers);
        UIWaitBox.Instance?.SetReason("COMPANY_COMES", MaxDuration);
    }

    public static void End() => Windows.RemoveWaitPopup(WaitReason.OtherPlayers);
}
