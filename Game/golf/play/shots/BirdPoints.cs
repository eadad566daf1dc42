namespace Plumefrolic;

/// <summary>Awards bird points in rounds that no server judges, and adds them to the shot's message as a server would.</summary>
static class BirdPoints
{
    public static void Award(ShotResult shot)
    {
        sGAME_NOT_GAME_SHOT2 msg = shot.Notice;
        msg.birdPointCnt = 0;
        // the last stroke of a hole that is given up doesn't count either
        if (shot is { IsDoublePar: false, IsTimeOut: false }) AwardStrike(msg, shot);
        if (!shot.IsTimeOut && shot.FoundSkill != SKILL.COUNT) Add(msg, eSHOT_COMPENSATION.FIELD_SKILL_GET);
        if (!shot.IsTimeOut && shot.UsedSkill != SKILL.COUNT) Add(msg, eSHOT_COMPENSATION.FIELD_SKILL_USE);
        if (shot.TeeShotLead > 0f) Add(msg, eSHOT_COMPENSATION.LONGEST_TEE_SHOT);
        if (shot.IsTimeOut) return; // the shot has no other results
        if (shot.IsHoleIn && !Terrain.IsExtraHole()) Add(msg, GetScorePoint(shot.Score)); // a play-off has no score
        if (shot.IsChipIn) Add(msg, eSHOT_COMPENSATION.CHIPIN);
        Add(msg, shot.PuttPoint);
    }

    static void AwardStrike(sGAME_NOT_GAME_SHOT2 msg, ShotResult shot)
    {
        if (!shot.IsPutting)
        {
            if (shot.ImpactZone == eIMPACT_ZONE.PERFECT) Add(msg, eSHOT_COMPENSATION.PERFECTSHOT);
            else if (shot.ImpactZone == eIMPACT_ZONE.NICE) Add(msg, eSHOT_COMPENSATION.NICESHOT);
            Add(msg, shot.QuickPressPoint);
        }
        if (shot.EndTerrain == eTERRAIN_TYPE.FAIRWAY) Add(msg, eSHOT_COMPENSATION.FAIRWAY);
        else if (shot.IsOnGreen) Add(msg, eSHOT_COMPENSATION.GREEN);
        else if (shot.EndTerrain == eTERRAIN_TYPE.EDGE) Add(msg, eSHOT_COMPENSATION.EDGE);
        Add(msg, shot.ApproachPoint);
    }

    static eSHOT_COMPENSATION GetScorePoint(eSCORE score) => score switch
    {
        eSCORE.SCORE_HOLEINONE => eSHOT_COMPENSATION.HOLEINONE,
        eSCORE.SCORE_ALBATROSS => eSHOT_COMPENSATION.ALBATROSS,
        eSCORE.SCORE_EAGLE => eSHOT_COMPENSATION.EAGLE,
        eSCORE.SCORE_BIRDIE => eSHOT_COMPENSATION.BIRDIE,
        eSCORE.SCORE_PAR => eSHOT_COMPENSATION.PAR,
        _ => eSHOT_COMPENSATION.TYPE_MAX,
    };

    public static bool IsAwarded(sGAME_NOT_GAME_SHOT2 msg, eSHOT_COMPENSATION kind) =>
        Array.FindIndex(msg.birdPoints, 0, msg.birdPointCnt, point => point.type == kind) >= 0;

    /// <summary>Ignores shots without points on this stage, and those that no longer fit into the message.</summary>
    public static void Add(sGAME_NOT_GAME_SHOT2 msg, eSHOT_COMPENSATION kind)
    {
        if (kind == eSHOT_COMPENSATION.TYPE_MAX || msg.birdPointCnt == msg.birdPoints.Length) return;
        float points = CGamePoint.GetGamePointValue(kind);
        if (points > 0f) msg.birdPoints[msg.birdPointCnt++] = new SHOT_BIRDPOINT { type = kind, point = points };
    }
}
