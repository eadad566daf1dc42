using static NetMessage.eSHOT_COMPENSATION;

namespace Plumefrolic.Server;

/// <summary>
/// The bird points for good strokes in rounds of several players. They are sent with the stroke, so that everybody sees the same.
/// </summary>
static class StrokePay
{
    static readonly TableRow Points = TableRow.Read("BIRDPOINT_TABLE")[0];

    /// <summary>What each bird point is worth at the end of the round.</summary>
    public static readonly float ExpPerPoint = Points.Float("EXP_RATIO"), GoldPerPoint = Points.Float("GOLD_RATIO");

    /// <param name="par">Null in a play-off, which has no score.</param>
    /// <param name="contextBonuses">The bonuses that can't be derived from the stroke itself.</param>
    public static void AddBirdPoints(sGAME_NOT_GAME_SHOT2 notice, int? par, IEnumerable<eSHOT_COMPENSATION> contextBonuses)
    {
        foreach (eSHOT_COMPENSATION kind in GetBonuses(notice.shotInfo, notice.ballShotCount, par)
            .Concat(contextBonuses).Take(notice.birdPoints.Length))
            notice.birdPoints[notice.birdPointCnt++] = new SHOT_BIRDPOINT { type = kind, point = PointsFor(kind) };
    }

    public static int PointsFor(eSHOT_COMPENSATION kind) => Points.Int(GetColumn(kind));

    static string GetColumn(eSHOT_COMPENSATION kind) => kind switch
    {
        FIELD_SKILL_GET => "fieldskill_get",
        FIELD_SKILL_USE => "fieldskill_use",
        LONGEST_TEE_SHOT => "long_power",
        _ => kind.ToString().ToLowerInvariant(),
    };

    static IEnumerable<eSHOT_COMPENSATION> GetBonuses(SHOT_INFO_EX shot, int strokes, int? par)
    {
        (eTERRAIN_TYPE from, eTERRAIN_TYPE to) = ((eTERRAIN_TYPE)shot.startAreaType, (eTERRAIN_TYPE)shot.endAreaType);
        bool isPutt = shot.IsPutt(), reachesGreen = to == eTERRAIN_TYPE.GREEN && from != eTERRAIN_TYPE.GREEN;
        if (!isPutt)
        {
            if ((eIMPACT_ZONE)shot.gaugeCatchzoneType == eIMPACT_ZONE.PERFECT) yield return PERFECTSHOT;
            else if ((eIMPACT_ZONE)shot.gaugeCatchzoneType == eIMPACT_ZONE.NICE) yield return NICESHOT;
            if (shot.shuttleCnt is 1 or 2) yield return shot.shuttleCnt == 1 ? SHUTTLE_1 : SHUTTLE_2;
        }
        if (to == eTERRAIN_TYPE.FAIRWAY) yield return FAIRWAY;
        else if (to == eTERRAIN_TYPE.EDGE) yield return EDGE;
        if (reachesGreen)
        {
            yield return GREEN;
            if (ShotBands.GetKind(APPROACH_1, shot.remainDistance) is { } approach) yield return approach;
        }
        if (shot.skillInfo2.level > 0) yield return FIELD_SKILL_USE;
        if (to != eTERRAIN_TYPE.HOLE) yield break;
        if (strokes == 1 && par is not null) yield return HOLEINONE;
        else if (strokes <= par) yield return (par - strokes) switch { 0 => PAR, 1 => BIRDIE, 2 => EAGLE, _ => ALBATROSS };
        if (shot.IsChipIn()) yield return CHIPIN;
        if (isPutt && ShotBands.GetKind(PUTT_1, shot.distance) is { } putt) yield return putt;
    }
}
