namespace Plumefrolic;

/// <summary>Awards bird points in rounds that no server judges, and adds them to the shot's message as a server would.</summary>
static class BirdPoints
{
    public static void Award(ShotResult shot)
    {
        sGAME_NOT_GAME_SHOT2 msg = shot.Notice;
        msg.birdPointCnt = 0;
        var context = new StrokeBonuses.Context(!shot.IsTimeOut && shot.FoundSkill != SKILL.COUNT, shot.TeeShotLead > 0f);
        // the round's result doesn't contain the last stroke of a hole that is given up
        IEnumerable<eSHOT_COMPENSATION> bonuses = shot.IsTimeOut || shot.IsDoublePar
            ? StrokeBonuses.GetFromContext(msg.shotInfo, context)
            : StrokeBonuses.Get(msg.shotInfo, shot.StrokeCount + Terrain.SkippedStrokes, Terrain.IsExtraHole() ? null : shot.Par, context);
        foreach (eSHOT_COMPENSATION kind in bonuses) Add(msg, kind);
    }

    public static bool IsAwarded(sGAME_NOT_GAME_SHOT2 msg, eSHOT_COMPENSATION kind) =>
        Array.FindIndex(msg.birdPoints, 0, msg.birdPointCnt, point => point.type == kind) >= 0;

    /// <summary>Ignores bonuses without points on this stage, and those that no longer fit into the message.</summary>
    static void Add(sGAME_NOT_GAME_SHOT2 msg, eSHOT_COMPENSATION kind)
    {
        float points = CGamePoint.GetGamePointValue(kind);
        if (points > 0f && msg.birdPointCnt < msg.birdPoints.Length)
            msg.birdPoints[msg.birdPointCnt++] = new SHOT_BIRDPOINT { type = kind, point = points };
    }
}
