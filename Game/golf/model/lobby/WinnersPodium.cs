namespace Plumefrolic;

/// <summary>The podium for the three best players. The winner holds the trophy.</summary>
static class WinnersPodium
{
    const string PodiumName = "PODIUM", TrophyName = "TROPHY";

    static readonly PLAYERANIMATION[] WinnerAnimations =
        [PLAYERANIMATION.PA_HOLE_WINNER, PLAYERANIMATION.PA_HOLE_WINNER02, PLAYERANIMATION.PA_HOLE_WINNER03];

    public static SceneObject? Create() => CUtil.Instanciate(null, PathData.CHARACTER_COMMON_PATH + PodiumName);

    /// <summary>The position for a place on the podium.</summary>
    /// <param name="place">From 0.</param>
    public static Transform? GetStep(SceneObject podium, int place) => podium.Transform.Find($"WINNER_CHR_{place + 1:00}");

    /// <param name="winners">The best first.</param>
    public static CPlayerOutGame[] Fill(SceneObject podium, IReadOnlyList<PLAY_DECK_INFO> winners)
    {
        CPlayerOutGame[] golfers = [.. winners.Take(WinnerAnimations.Length).Select((deck, place) =>
            CPlayerManager.GenerateDummyPlayer(deck, GetStep(podium, place), eAnimatorType.AWARD))];
        for (int i = 0; i < golfers.Length; i++) golfers[i].PlayAnimation(WinnerAnimations[i], crossfade: false, replay: true);
        if (golfers is [var winner, ..])
            CUtil.Instanciate(winner.m_sPlayerDummyRightTransform, PathData.CHARACTER_COMMON_PATH + TrophyName);
        return golfers;
    }
}
