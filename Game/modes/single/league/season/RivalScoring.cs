namespace Plumefrolic;

/// <summary>
/// How the scores of a season's rivals are drawn. A season keeps the method with which it began, so that its places don't change.
/// </summary>
public enum RivalScoring
{
    /// <summary>Rivals are in and out of form.</summary>
    FORM,

    /// <summary>The rivals' strength depends only on their number. There are no albatrosses; an eagle is drawn instead.</summary>
    STEADY,

    ALBATROSS,
}
