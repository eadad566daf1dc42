namespace Plumefrolic;

/// <summary>The facts that decide how a shot is shown.</summary>
readonly record struct ShotViewContext
{
    public required eCLUB_GROUP Club { get; init; }

    public bool IsTeeShot { get; init; }

    /// <summary>Metres to the cup, and the intended length of the shot.</summary>
    public float DistanceToHole { get; init; }
    public float HitDistance { get; init; }

    public eIMPACT_ZONE Zone { get; init; }

    /// <summary>A swing that is staged at length has its own camera.</summary>
    public SHOTDIRECTION Direction { get; init; }

    /// <summary>The camera that the shot's skill requests.</summary>
    public IMPACTCAMERASET RequestedCamera { get; init; }

    /// <summary>Whether it is a short putt that is played automatically.</summary>
    public bool IsAutoPutt { get; init; }

    /// <summary>Whether it is a long putt for a good score, and the probability in percent that the golfer is shown beside it.</summary>
    public bool IsPromisingLongPutt { get; init; }
    public float CutInPercent { get; init; }

    public static ShotViewContext Create(CPlayer golfer) => new()
    {
        Club = golfer.m_eClubGroup,
        IsTeeShot = golfer.IsTShot(),
        DistanceToHole = CUtil.GetDistXZ(golfer.m_sBallSourcePosition, Terrain.GetHolePos()),
        HitDistance = golfer.GetHitDist(),
        Zone = golfer.GetImpactZone(),
        Direction = golfer.Swing.m_eShotDirection,
        RequestedCamera = GetStagedSkill(golfer)?.m_eSkillCameraSet ?? IMPACTCAMERASET.NONE,
        IsAutoPutt = golfer.AutoPutt.GetAutoPuttType() == AUTOPUTTTYPE.SHORTAUTO,
        IsPromisingLongPutt = golfer.m_eBallTerrainType == eTERRAIN_TYPE.GREEN && golfer.IsLongPutting()
            && golfer.GetCurHoleScore() <= eSCORE.SCORE_PAR,
        CutInPercent = GameEngine.m_fSplitPercent,
    };

    /// <summary>The skill that determines the staging, if there is one.</summary>
    public static CSkill? GetStagedSkill(CPlayer golfer) =>
        golfer.GetCurSkillInfo(SKILLTYPE.SPECIAL) ?? golfer.GetCurSkillInfo(SKILLTYPE.NORMAL);
}
