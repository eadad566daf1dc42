/*
 * Maps a rule to a new rule object; the match variants share one class, and only the hole cut
 * receives the cut score.
 */
namespace Plumefrolic;

/// <summary>Creates the rule object for each rule.</summary>
static class GameRules
{
    /// <summary>
    /// Rules without an arm, such as STROKE and NEARPIN, fall through to GameRuleSingleShort.
    /// </summary>
    public static GameRuleBase Create(eGAME_RULE rule, eSCORE cutScore) => rule switch
    {
        eGAME_RULE.STROKE_TAG_HOLE => new GameRuleSingleTagHole(),
        eGAME_RULE.STROKE_TAG_SHOT => new GameRuleSingleTagShot(),
        eGAME_RULE.MATCH or eGAME_RULE.MATCH_TAG_HOLE or eGAME_RULE.MATCH_TAG_SHOT => new GameRuleMatch(),
        eGAME_RULE.STROKE_TEAM => new GameRuleSingleTeam(),
        eGAME_RULE.SWITCH_MATCH => new GameRuleSwitchMatch(),
        eGAME_RULE.MULTI_STROKE => new GameRuleMultiStroke(),
        eGAME_RULE.STROKE_TAG_HOLE_CUT => new GameRuleTagHoleCut(cutScore),
        _ => new GameRuleSingleShort(),
    };
}
