namespace NetMessage;

/// <summary>The effects that increase the bird points of good shots. Shared by game and server.</summary>
public static class BirdPointEffects
{
    const string Suffix = nameof(eABILITY_EFFECT.BIRDPOINT);

    /// <summary>
    /// The kinds of good shots that an effect applies to. A bonus for approaches within ten metres also applies to shorter distances, and
    /// one for long putts also to longer ones.
    /// </summary>
    public static IEnumerable<eSHOT_COMPENSATION> GetKinds(eABILITY_EFFECT effect) => effect switch
    {
        eABILITY_EFFECT.RAPIDSHOTBIRDPOINT => [eSHOT_COMPENSATION.SHUTTLE_2],
        eABILITY_EFFECT.QUICKSHOTBIRDPOINT => [eSHOT_COMPENSATION.SHUTTLE_1],
        eABILITY_EFFECT.THEFIRSTGREENBIRDPOINT => [eSHOT_COMPENSATION.FIRST_ONGREEN],
        >= eABILITY_EFFECT.APPROACH1BIRDPOINT and <= eABILITY_EFFECT.APPROACH10BIRDPOINT =>
            Between(eSHOT_COMPENSATION.APPROACH_1, eSHOT_COMPENSATION.APPROACH_1 + (effect - eABILITY_EFFECT.APPROACH1BIRDPOINT)),
        >= eABILITY_EFFECT.LONGPUTTING1BIRDPOINT and <= eABILITY_EFFECT.LONGPUTTING10BIRDPOINT =>
            Between(eSHOT_COMPENSATION.PUTT_3 + (effect - eABILITY_EFFECT.LONGPUTTING1BIRDPOINT), eSHOT_COMPENSATION.PUTT_100),
        _ => $"{effect}" is var name && name.EndsWith(Suffix, StringComparison.Ordinal)
            && Enum.TryParse(name[..^Suffix.Length], out eSHOT_COMPENSATION kind) ? [kind] : [],
    };

    static IEnumerable<eSHOT_COMPENSATION> Between(eSHOT_COMPENSATION first, eSHOT_COMPENSATION last)
    {
        for (eSHOT_COMPENSATION kind = first; kind <= last; kind++) yield return kind;
    }
}
