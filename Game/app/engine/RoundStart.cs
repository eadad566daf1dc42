namespace Plumefrolic;

/// <summary>What kind of round begins.</summary>
public readonly record struct RoundStart(eGAME_RULE Rule, eNETWORK_TYPE NetworkType)
{
    /// <summary>A lesson, which shows one thing.</summary>
    public bool IsTutorialTipMode { get; init; }

    /// <summary>The first hole of all.</summary>
    public bool IsBuiltInTutorialMode { get; init; }

    /// <summary>The score that a hole-cut rule still accepts.</summary>
    public eSCORE CutScore { get; init; } = eSCORE.SCORE_NONE;
}
