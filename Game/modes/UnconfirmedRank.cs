namespace Plumefrolic;

/// <summary>
/// Remembers the player's place in a finished tour or season until the prizes arrive. If the answer with the prizes gets lost, they come
/// with the next login, and the player is told the place on the next visit.
/// </summary>
public sealed class UnconfirmedRank
{
    public long Season;
    public string Word = "";

    static string GetSaveName(eMENU_MODE mode) => $"UnheardPlace_{mode}";

    public static void Save(eMENU_MODE mode, long season, string message) =>
        Saves.Save(GetSaveName(mode), new UnconfirmedRank { Season = season, Word = message });

    /// <summary>The player has been told, or the prizes haven't been paid yet.</summary>
    public static void Forget(eMENU_MODE mode) => Saves.Delete(GetSaveName(mode));

    /// <param name="unpaidSeason">The season whose prizes are still waiting, because the request for them never reached the server.</param>
    public static void ShowSaved(eMENU_MODE mode, long unpaidSeason)
    {
        if (Saves.Load<UnconfirmedRank>(GetSaveName(mode)) is not { } saved) return;
        Forget(mode);
        if (saved.Season != unpaidSeason) UIWindowManager.Instance?.ShowMessagePopup(CTextData.GetTextFormat("PRIZES_UNHEARD", saved.Word));
    }

    public static void OnAccountReset()
    {
        foreach (eMENU_MODE mode in (ReadOnlySpan<eMENU_MODE>)[eMENU_MODE.TOUR_MODE, eMENU_MODE.TOUR_OPEN_INVITATIONAL,
            eMENU_MODE.TEAMMATCH_MAIN]) Forget(mode);
    }
}
