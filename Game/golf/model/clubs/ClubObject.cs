namespace Plumefrolic;

/// <summary>The look of a golfer's club of one group.</summary>
/// <param name="clubmeshtype">The number of the model.</param>
public sealed record ClubObject(
    eCLUB_GROUP clubgroup = eCLUB_GROUP.CG_WOODS,
    int clubmeshtype = 1,
    int clubcolorid = 1,
    CLUB_EFFECT_TYPE clubeffecttype = CLUB_EFFECT_TYPE.Default,
    int effectlevel = 0)
{
    /// <summary>Whether the same model can be used: the level only changes its glow.</summary>
    public bool Equal(ClubObject club) => this with { effectlevel = 0 } == club with { effectlevel = 0 };
}
