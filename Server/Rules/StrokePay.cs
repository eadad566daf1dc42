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
    public static void AddBirdPoints(sGAME_NOT_GAME_SHOT2 notice, int? par, StrokeBonuses.Context context)
    {
        foreach (eSHOT_COMPENSATION kind in StrokeBonuses.Get(notice.shotInfo, notice.ballShotCount, par, context)
            .Take(notice.birdPoints.Length))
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
}
