namespace Plumefrolic;

/// <summary>What decides how a shot is seen.</summary>
readonly record struct SeenShot
{
    public required eCLUB_GROUP Club { get; init; }

    public bool FromTee { get; init; }

    /// <summary>Metres to the cup, and those that the ball is meant to fly or roll.</summary>
    public float ToHole { get; init; }
    public float Hit { get; init; }

    public eIMPACT_ZONE Zone { get; init; }

    /// <summary>A swing that is told at length has a camera of its own.</summary>
    public SHOTDIRECTION Told { get; init; }

    /// <summary>The camera that the shot's skill wants.</summary>
    public IMPACTCAMERASET Wanted { get; init; }

    /// <summary>A short putt that plays itself.</summary>
    public bool PlaysItself { get; init; }

    /// <summary>A long putt for a score worth hoping for, and in how many of a hundred the golfer is seen beside it.</summary>
    public bool RaisesHopes { get; init; }
    public float CutInPercent { get; init; }

    public static SeenShot Of(CPlayer golfer) => new()
    {
        Club = golfer.m_eClubGroup,
        FromTee = golfer.IsTShot(),
        ToHole = CUtil.GetDistXZ(golfer.m_sBallSourcePosition, CTerrain.Instance.GetHolePos()),
        Hit = golfer.GetHitDist(),
        Zone = golfer.GetImpactZone(),
        Told = golfer.Swing.m_eShotDirection,
        Wanted = SkillOf(golfer)?.m_eSkillCameraSet ?? IMPACTCAMERASET.NONE,
        PlaysItself = golfer.GivenPutt.GetAutoPuttType() == AUTOPUTTTYPE.SHORTAUTO,
        RaisesHopes = golfer.m_eBallTerrainType == eTERRAIN_TYPE.GREEN && golfer.IsLongPutting()
            && golfer.GetCurHoleScore() <= eSCORE.SCORE_PAR,
        CutInPercent = CEngine.Instance!.m_fSplitPercent,
    };

    /// <summary>The skill that the shot is told by, if it has one.</summary>
    public static CSkill? SkillOf(CPlayer golfer) => golfer.GetCurSkillInfo(SKILLTYPE.SPECIAL) ?? golfer.GetCurSkillInfo(SKILLTYPE.NORMAL);
}
