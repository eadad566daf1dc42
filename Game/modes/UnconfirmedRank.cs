namespace Plumefrolic;

/// <summary>
/// Remembers the player's place in a finished tour or season until the prizes arrive. If the answer with the prizes gets lost, they come
/// with the next login, and the player is told the place on the next visit.
/// </summary>
public sealed class UnconfirmedRank
{
    public long Season;
    public string Word = "";

    static string NameOf(eMENU_MODE mode) => $"UnheardPlace_{mode}";

    public static void Keep(eMENU_MODE mode, long season, string word) =>
        Saves.Save(NameOf(mode), new UnconfirmedRank { Season = season, Word = word });

    /// <summary>The player has been told, or the prizes haven't been paid yet.</summary>
    public static void Forget(eMENU_MODE mode) => Saves.Delete(NameOf(mode));

    /// <param name="unpaid">The season whose prizes are still waiting, because the request for them never reached the server.</param>
    public static void Tell(eMENU_MODE mode, long unpaid)
    {
        if (Saves.Load<UnconfirmedRank>(NameOf(mode)) is not { } kept) return;
        Forget(mode);
        if (kept.Season != unpaid) UIWindowManager.Instance?.ShowMessagePopup(CTextData.GetTextFormat("PRIZES_UNHEARD", kept.Word));
    }

    public static void OnAccountReset()
    {
        foreach (eMENU_MODE mode in (ReadOnlySpan<eMENU_MODE>)[eMENU_MODE.TOUR_MODE, eMENU_MODE.TOUR_OPEN_INVITATIONAL,
            eMENU_MODE.TEAMMATCH_MAIN]) Forget(mode);
    }
}
