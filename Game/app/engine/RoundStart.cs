namespace Plumefrolic;

/// <summary>Describes a round that is about to start.</summary>
public readonly record struct RoundStart(eGAME_RULE Rule, eNETWORK_TYPE NetworkType)
{
    /// <summary>Whether it is a lesson, which demonstrates one thing.</summary>
    public bool IsTutorialTipMode { get; init; }

    /// <summary>Whether it is the very first hole.</summary>
    public bool IsBuiltInTutorialMode { get; init; }

    /// <summary>The limit score of the hole-cut rule.</summary>
    public eSCORE CutScore { get; init; } = eSCORE.SCORE_NONE;
}
