namespace Plumefrolic;

/// <summary>The podium for the three best players. The winner holds the trophy.</summary>
static class WinnersPodium
{
    const string Steps = "PODIUM", Trophy = "TROPHY";

    static readonly PLAYERANIMATION[] Joys =
        [PLAYERANIMATION.PA_HOLE_WINNER, PLAYERANIMATION.PA_HOLE_WINNER02, PLAYERANIMATION.PA_HOLE_WINNER03];

    public static SceneObject? Make() => CUtil.Instanciate(null, PathData.CHARACTER_COMMON_PATH + Steps);

    /// <summary>The position for a place on the podium.</summary>
    /// <param name="place">From 0.</param>
    public static Transform? StepOf(SceneObject podium, int place) => podium.Transform.Find($"WINNER_CHR_{place + 1:00}");

    /// <param name="winners">The best first.</param>
    public static CPlayerOutGame[] Fill(SceneObject podium, IReadOnlyList<PLAY_DECK_INFO> winners)
    {
        CPlayerOutGame[] golfers = [.. winners.Take(Joys.Length).Select((deck, place) =>
            CPlayerManager.GenerateDummyPlayer(deck, StepOf(podium, place), eAnimatorType.AWARD))];
        for (int i = 0; i < golfers.Length; i++) golfers[i].PlayAnimation(Joys[i], crossfade: false, replay: true);
        if (golfers is [var best, ..]) CUtil.Instanciate(best.m_sPlayerDummyRightTransform, PathData.CHARACTER_COMMON_PATH + Trophy);
        return golfers;
    }
}
