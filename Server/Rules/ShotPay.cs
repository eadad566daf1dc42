using static NetMessage.eSHOT_COMPENSATION;

namespace Plumefrolic.Server;

/// <summary>Reckons what is good about a stroke of a shared round, in bird points. What golfers wear adds nothing, so that all count alike.</summary>
static class ShotPay
{
    static readonly float[] Bands = [1f, 3f, 5f, 7f, 10f, 100f];

    static readonly Dictionary<eSHOT_COMPENSATION, int> Worth = Read(TableRow.Read("BIRDPOINT_TABLE")[0]);

    /// <summary>The columns have the names of the kinds, except for one kind's words.</summary>
    static Dictionary<eSHOT_COMPENSATION, int> Read(TableRow row) => Enum.GetValues<eSHOT_COMPENSATION>()
        .Where(static kind => kind is < LONGEST_TEE_SHOT or FIELD_SKILL_GET or FIELD_SKILL_USE)
        .ToDictionary(static kind => kind, kind => row.Int($"{kind}".ToLowerInvariant().Replace("field_skill", "fieldskill", StringComparison.Ordinal)));

    /// <param name="strokes">On the hole, with this one.</param>
    /// <param name="par">Null where scores earn nothing.</param>
    /// <param name="found">A skill lay in the way of the stroke before.</param>
    public static SHOT_BIRDPOINT[] Of(SHOT_INFO_EX shot, int strokes, int? par, bool found) =>
        [.. Earned(shot, strokes, par, found).Where(static kind => Worth[kind] > 0).Select(static kind => new SHOT_BIRDPOINT { type = kind, point = Worth[kind] })];

    static IEnumerable<eSHOT_COMPENSATION> Earned(SHOT_INFO_EX shot, int strokes, int? par, bool found)
    {
        (var from, var to) = ((eTERRAIN_TYPE)shot.startAreaType, (eTERRAIN_TYPE)shot.endAreaType);
        bool putt = (eCLUB_TYPE)shot.clubType is >= eCLUB_TYPE.CT_LP and <= eCLUB_TYPE.CT_SP;
        if (!putt)
        {
            if ((eIMPACT_ZONE)shot.gaugeCatchzoneType == eIMPACT_ZONE.PERFECT) yield return PERFECTSHOT;
            if ((eIMPACT_ZONE)shot.gaugeCatchzoneType == eIMPACT_ZONE.NICE) yield return NICESHOT;
            if (shot.shuttleCnt is 1 or 2) yield return SHUTTLE_1 + (shot.shuttleCnt - 1);
        }
        if (to == eTERRAIN_TYPE.FAIRWAY) yield return FAIRWAY;
        if (to == eTERRAIN_TYPE.EDGE) yield return EDGE;
        if (to == eTERRAIN_TYPE.GREEN && from != eTERRAIN_TYPE.GREEN)
        {
            yield return GREEN;
            if (Band(shot.remainDistance) is { } near) yield return APPROACH_1 + near;
        }
        if (found) yield return FIELD_SKILL_GET;
        if (shot.skillInfo2.level > 0) yield return FIELD_SKILL_USE;
        if (to != eTERRAIN_TYPE.HOLE) yield break;
        if (par - strokes is >= 0 and var below) yield return strokes == 1 ? HOLEINONE : PAR + below;
        if (!putt && from != eTERRAIN_TYPE.GREEN) yield return CHIPIN;
        if (putt && Band(shot.distance) is { } length) yield return PUTT_1 + length;
    }

    static int? Band(float distance) => Array.FindIndex(Bands, limit => distance < limit) is >= 0 and var band ? band : null;
}
