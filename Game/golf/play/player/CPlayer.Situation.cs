using System.Numerics;
using Q4.GAME;
using static pv.CConst;

namespace Plumefrolic;

/// <content>What kind of shot lies ahead.</content>
public partial class CPlayer
{
    const float LeastPuttAim = 1f;

    /// <summary>The last one that the player has begun to aim.</summary>
    ShotRecord? aimedStroke;

    public bool IsPutting() => m_eClubGroup == eCLUB_GROUP.CG_PUTTER;

    public bool IsTShot() => m_bIsTShot;

    public bool IsVeryShortPutting() => IsAutoPutting() || m_fHoleDistXZ < VERY_SHORT_PUTT_DIST;

    public bool IsShortPutting() => IsPutting() && m_fHoleDistXZ < LONG_PUTT_DIST;

    public bool IsLongPutting() => IsPutting() && m_fHoleDistXZ >= LONG_PUTT_DIST;

    /// <summary>
    /// Whether this screen shows where the aimed shot would go: nobody sees the line of another one's putt, unless he watches a recorded round.
    /// </summary>
    public bool IsShowSimBallSimulation => m_bMyPlayer || m_bMain && (!IsPutting() || IsReplayPlayer);

    /// <summary>The nearest aim in metres. A skill for long clubs isn't for what a shorter club could do without it.</summary>
    public float GetLeastTargetDist() => GetLeastTargetDist(m_eClubType);

    float GetLeastTargetDist(eCLUB_TYPE club)
    {
        if (CUtil.GetClubGroup(club) == eCLUB_GROUP.CG_PUTTER) return LeastPuttAim;
        float least = Engine.m_fMinTargetDist;
        if (club > eCLUB_TYPE.CT_AW) return least;
        foreach (SKILL skill in (ReadOnlySpan<SKILL>)[Address.Shape, Address.Special])
            if (CSkillData.Instance.GetSkill(skill) is { m_eAvailableLastClub: < eCLUB_TYPE.CT_SW } info) least = MathF.Max(least, GetClubDist(info.m_eAvailableLastClub + 1));
        return MathF.Min(least, GetClubDist(club));
    }

    /// <summary>Where the ball has lain on this hole after its strokes. The records know of one while its ball still flies.</summary>
    public IEnumerable<Vector3> PlacesOfRest => GetNetPlayer() is not { mRoundingRecords.mRecords.ShotRecordsList: var strokes } ? []
        : strokes.SkipLast(IsStrokeUnderWay && IsShotJudged ? 1 : 0).Select(static stroke => stroke.CurBallPos);

    /// <summary>Over the ground to the cup, from where the ball lies now.</summary>
    public float GetRemainDistance() => CUtil.GetDistXZ(GetBallPos(), Terrain.GetHolePos(GetBallPos()));

    /// <summary>Aims at the cup if the club reaches beyond it. An uphill putt aims longer, a downhill one shorter.</summary>
    void SetTargetPinAtHole()
    {
        if (Target.Instance is not { } target) return;
        float distance = CUtil.GetDistXZ(m_sBallSourcePosition, Terrain.GetHolePos());
        Vector3 direction = BallMaths.UnitXZ(target.GetFullDistPosition() - m_sBallSourcePosition);
        if (IsPutting())
        {
            float climb = Terrain.GetHoleHeightOut() - (m_sBallSourcePosition.Y - BALL_RADIUS);
            distance = MathF.Min(GetClubDist(), distance + 1f + 10f * climb);
        }
        CGauge.Instance.m_fDefaultPuttDist = distance;
        if (GetClubDist() >= distance)
            target.Place(m_sBallSourcePosition + direction * distance, forwardOnly: true);
    }

    /// <summary>Whether the green's slopes are drawn.</summary>
    public bool IsPuttingGridOn()
    {
        if (!m_bMyPlayer && !Room.IsMatchRule || IsAutoPutting()) return false;
        float farthest = m_eBallTerrainGroup == TERRAINGROUP.TG_GREEN ? 100f : IsSkillUse(SKILL.CHIPSHOT) ? 50f : 30f;
        return m_fHoleDistXZ < farthest;
    }

    /// <summary>Seen from above, the green is dotted by height where no net covers it.</summary>
    public bool IsGreenPointsOn() => m_bMyPlayer && !IsPuttingGridOn();

    /// <summary>The putter that would reach the cup.</summary>
    eCLUB_TYPE GetPuttingGridType() =>
        m_fHoleDistXZ <= GetClubDist(eCLUB_TYPE.CT_SP) ? eCLUB_TYPE.CT_SP
        : m_fHoleDistXZ <= GetClubDist(eCLUB_TYPE.CT_MP) ? eCLUB_TYPE.CT_MP
        : eCLUB_TYPE.CT_LP;

    void ShowPuttingGrid()
    {
        if (CPuttingGridLine.Instance is not { } grid) return;
        bool shown = IsPuttingGridOn();
        if (shown) grid.SetPuttingGridLine(ChooseProperClub(Terrain.GetHolePos()), GetPuttingGridType(), m_sBallSourcePosition, Terrain.GetHolePos());
        grid.Enable(shown);
    }

    /// <summary>Announces a putt for a good score as soon as it is aimed, and once, whatever the player does before he strikes it.</summary>
    void PuttingAddress()
    {
        if (!m_bMyPlayer || ReferenceEquals(aimedStroke, mCurShotRecord)) return;
        aimedStroke = mCurShotRecord;
        if (!IsPutting() || Room.IsNearPinGame) return;
        CupInGuide guide = InGameDataManager.Instance.GetCupInGuideAsConditions(GetCurHoleScore(), m_fHoleDistXZ);
        if (ReferenceEquals(guide, CupInGuide.NULL)) return;
        Hud?.GetGameUI<UIIngameShow>()?.ShowImageTextPuttingAddress((int)guide.imgTextType, 0f, 1f);
        string gesture = GetCurHoleScore().ToString().Replace("SCORE", $"PA_{guide.eDivision}");
        if (XMLUtil.StringToEnum(gesture, PETANIMATION.PA_COUNT) is not (< PETANIMATION.PA_COUNT and var cheer) || m_CPet is not { } caddie) return;
        caddie.PlayAnimation(cheer);
        caddie.PlayAnimationVoice(cheer, -1); // else it keeps quiet over a putt
    }
}
