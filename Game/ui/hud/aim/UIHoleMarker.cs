using System.Numerics;

namespace Plumefrolic;

/// <summary>
/// Above the flag: how far it is to the cup and, for who plans the hole from above, how much higher or lower it lies. On the green the flag is
/// out: then a stem leads from here down to the cup, wherever the golfer stands.
/// </summary>
public sealed class UIHoleMarker : UIGameBase
{
    const float AboveFlag = 22f;
    const float AboveCup = 74f;
    const float BesideFlag = 14f;
    const float Gap = 6f;

    /// <summary>Under the upper edge of the screen: the clock of the turn and other panels.</summary>
    const float TopRow = 76f;

    /// <summary>Below that, what is told about a putt.</summary>
    const float NoticeRow = 54f;

    public UIRect m_sPlate;
    public UIRect m_sStem;
    public Q4IngameImageText imgTextHoleDist;
    public SceneObject m_sHeight;
    public Image m_sHoleHeightArrow;
    public Q4IngameImageText imgTextHoleHeightDiff;
    public Q4Text m_sHeightWord;

    protected override void OnLateFrame()
    {
        if (Golfer is not { } golfer) return;
        CTerrain terrain = CTerrain.Instance;
        Vector3 cup = terrain.GetHolePos();
        bool hasFlag = terrain.FlagHeight > 0f;
        m_sPlate.Object.Active = Place(cup + Vector3.UnitY * terrain.FlagHeight, hasFlag ? AboveFlag : AboveCup);
        float distance = CUtil.GetDistXZ(cup, golfer.m_sBallSourcePosition);
        imgTextHoleDist.SetFloat(distance, distance < UITargetMarker.Near ? 1 : 0);
        new HeightMark(m_sHeight, m_sHoleHeightArrow, imgTextHoleHeightDiff, m_sHeightWord)
            .Show(Eye.IsFixedCam ? 0f : cup.Y - golfer.m_sBallSourcePosition.Y);
        if (Hud?.GetGameUI<UITargetMarker>() is { IsActive: true } target) GiveWay(target.m_sTargetCursorTransform);
        m_sStem.Object.Active = m_sPlate.Object.Active && !hasFlag;
        if (m_sStem.Object.Active) PointAt(cup);
    }

    float Highest => (UIManager.Instance!.MainCanvasTransform.Size.Y - m_sPlate.Size.Y) / 2f - TopRow;

    /// <summary>From above, the cup often lies just below the panels. Then there is room only beside it, away from the players' cards.</summary>
    bool Place(Vector3 top, float above)
    {
        if (!WorldMarker.Place(m_sPlate, top, new Vector2(0f, above))) return false;
        if (m_sPlate.AnchoredPosition.Y <= Highest)
        {
            float tooHigh = m_sPlate.AnchoredPosition.Y - (Highest - NoticeRow), spare = above - m_sPlate.Size.Y; // a long stem can be shorter
            m_sPlate.AnchoredPosition -= new Vector2(0f, MathF.Max(0f, MathF.Min(tooHigh, spare)));
            return true;
        }
        float beside = m_sPlate.Size.X / 2f + BesideFlag;
        bool isAtLeft = m_sPlate.AnchoredPosition.X < -UIManager.Instance!.MainCanvasTransform.Size.X / 4f;
        WorldMarker.Place(m_sPlate, top, new Vector2(isAtLeft ? beside : -beside, 0f));
        m_sPlate.AnchoredPosition = m_sPlate.AnchoredPosition with { Y = MathF.Min(m_sPlate.AnchoredPosition.Y, Highest) };
        return true;
    }

    void PointAt(Vector3 cup)
    {
        Vector2 foot = UIManager.Instance!.GetUIScreenPoint(cup, Eye.MainCamera);
        m_sStem.AnchoredPosition = foot;
        m_sStem.SizeDelta = m_sStem.SizeDelta with { Y = MathF.Max(m_sPlate.AnchoredPosition.Y - m_sPlate.Size.Y / 2f - foot.Y, 0f) };
    }

    /// <summary>The aim matters more: where both would lie on each other, this one goes up, or down if there is no room.</summary>
    void GiveWay(UIRect target)
    {
        Vector2 apart = m_sPlate.AnchoredPosition - target.AnchoredPosition;
        Vector2 least = (m_sPlate.Size + target.Size) / 2f + new Vector2(Gap);
        if (MathF.Abs(apart.X) >= least.X || MathF.Abs(apart.Y) >= least.Y) return;
        float above = target.AnchoredPosition.Y + least.Y;
        m_sPlate.AnchoredPosition = m_sPlate.AnchoredPosition with { Y = above <= Highest ? above : target.AnchoredPosition.Y - least.Y };
    }
}
