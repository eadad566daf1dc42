using static NetMessage.eSHOT_COMPENSATION;

namespace NetMessage;

/// <summary>
/// Says what earns bird points with a stroke, in the order in which players are told. The game uses it for offline rounds, and the server
/// for online ones. What an offline round pays is counted again from its <see cref="SCOREINFO"/>, so a new kind needs a count there, too.
/// </summary>
public static class StrokeBonuses
{
    /// <summary>What can't be derived from the stroke itself.</summary>
    public readonly record struct Context(bool HasFoundSkill, bool IsLongestDrive, bool IsFirstOnGreen = false);

    /// <param name="strokes">The number of strokes on the hole, including this one.</param>
    /// <param name="par">Null in a play-off, which has no score.</param>
    public static IEnumerable<eSHOT_COMPENSATION> Get(SHOT_INFO_EX shot, int strokes, int? par, Context context)
    {
        (eTERRAIN_TYPE from, eTERRAIN_TYPE to) = ((eTERRAIN_TYPE)shot.startAreaType, (eTERRAIN_TYPE)shot.endAreaType);
        bool isPutt = shot.IsPutt();
        if (!isPutt)
        {
            if ((eIMPACT_ZONE)shot.gaugeCatchzoneType == eIMPACT_ZONE.PERFECT) yield return PERFECTSHOT;
            else if ((eIMPACT_ZONE)shot.gaugeCatchzoneType == eIMPACT_ZONE.NICE) yield return NICESHOT;
            if (shot.shuttleCnt is 1 or 2) yield return shot.shuttleCnt == 1 ? SHUTTLE_1 : SHUTTLE_2;
        }
        if (to == eTERRAIN_TYPE.FAIRWAY) yield return FAIRWAY;
        else if (to == eTERRAIN_TYPE.EDGE) yield return EDGE;
        else if (to == eTERRAIN_TYPE.GREEN && from != eTERRAIN_TYPE.GREEN)
        {
            yield return GREEN;
            if (ShotBands.GetKind(APPROACH_1, shot.remainDistance) is { } approach) yield return approach;
        }
        foreach (eSHOT_COMPENSATION kind in GetFromContext(shot, context)) yield return kind;
        if (to != eTERRAIN_TYPE.HOLE) yield break;
        if (strokes == 1 && par is not null) yield return HOLEINONE;
        else if (strokes <= par) yield return (par - strokes) switch { 0 => PAR, 1 => BIRDIE, 2 => EAGLE, _ => ALBATROSS };
        if (shot.IsChipIn()) yield return CHIPIN;
        if (isPutt && ShotBands.GetKind(PUTT_1, shot.distance) is { } putt) yield return putt;
    }

    /// <summary>The bonuses that count even if the stroke's own result doesn't.</summary>
    public static IEnumerable<eSHOT_COMPENSATION> GetFromContext(SHOT_INFO_EX shot, Context context)
    {
        if (context.HasFoundSkill) yield return FIELD_SKILL_GET;
        if (shot.skillInfo2.level > 0) yield return FIELD_SKILL_USE;
        if (context.IsLongestDrive) yield return LONGEST_TEE_SHOT;
        if (context.IsFirstOnGreen) yield return FIRST_ONGREEN;
    }
}
