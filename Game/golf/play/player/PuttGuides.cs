using Q4.GAME;

namespace Plumefrolic;

/// <summary>The aids for reading the green, and the announcement of an important putt.</summary>
public sealed class PuttGuides(CPlayer golfer)
{
    /// <summary>The last stroke that the player has started to aim.</summary>
    ShotRecord? aimedStroke;

    /// <summary>Whether the green's slopes are drawn.</summary>
    public bool IsPuttingGridOn()
    {
        if (!golfer.m_bMyPlayer && !Room.IsMatchRule || golfer.IsAutoPutting()) return false;
        float maxDistance = golfer.m_eBallTerrainGroup == TERRAINGROUP.TG_GREEN ? 100f : golfer.IsSkillUse(SKILL.CHIPSHOT) ? 50f : 30f;
        return golfer.m_fHoleDistXZ < maxDistance;
    }

    /// <summary>Whether the view from above shows height dots on the green, which replace the grid.</summary>
    public bool IsGreenPointsOn() => golfer.m_bMyPlayer && !IsPuttingGridOn();

    /// <summary>The putter that would reach the cup.</summary>
    internal eCLUB_TYPE GetPuttingGridType() =>
        golfer.m_fHoleDistXZ <= golfer.GetClubDist(eCLUB_TYPE.CT_SP) ? eCLUB_TYPE.CT_SP
        : golfer.m_fHoleDistXZ <= golfer.GetClubDist(eCLUB_TYPE.CT_MP) ? eCLUB_TYPE.CT_MP
        : eCLUB_TYPE.CT_LP;

    internal void ShowPuttingGrid()
    {
        if (CPuttingGridLine.Instance is not { } grid) return;
        bool isVisible = IsPuttingGridOn();
        if (isVisible)
            grid.SetPuttingGridLine(golfer.ChooseProperClub(Terrain.GetHolePos()), GetPuttingGridType(), golfer.m_sBallSourcePosition,
                Terrain.GetHolePos());
        grid.Enable(isVisible);
    }

    /// <summary>Announces a putt for a good score once, as soon as the player starts to aim.</summary>
    internal void PuttingAddress()
    {
        if (!golfer.m_bMyPlayer || ReferenceEquals(aimedStroke, golfer.mCurShotRecord)) return;
        aimedStroke = golfer.mCurShotRecord;
        if (!golfer.IsPutting() || Room.IsNearPinGame) return;
        CupInGuide guide = InGameDataManager.Instance.GetCupInGuideAsConditions(golfer.GetCurHoleScore(), golfer.m_fHoleDistXZ);
        if (ReferenceEquals(guide, CupInGuide.NULL)) return;
        Hud?.GetGameUI<UIIngameShow>()?.ShowImageTextPuttingAddress((int)guide.imgTextType, 0f, 1f);
        string gestureName = golfer.GetCurHoleScore().ToString().Replace("SCORE", $"PA_{guide.eDivision}");
        if (XMLUtil.StringToEnum(gestureName, PETANIMATION.PA_COUNT) is not (< PETANIMATION.PA_COUNT and var gesture)
            || golfer.m_CPet is not { } caddie) return;
        caddie.PlayAnimation(gesture);
        caddie.PlayAnimationVoice(gesture, -1); // normally, the caddie is silent for a putt
    }
}
