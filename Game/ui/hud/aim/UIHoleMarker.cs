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
    const float Gap = 6f;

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
        m_sPlate.Object.Active = WorldMarker.Place(m_sPlate, cup + Vector3.UnitY * terrain.FlagHeight, new Vector2(0f, hasFlag ? AboveFlag : AboveCup));
        float distance = CUtil.GetDistXZ(cup, golfer.m_sBallSourcePosition);
        imgTextHoleDist.SetFloat(distance, distance < UITargetMarker.Near ? 1 : 0);
        new HeightMark(m_sHeight, m_sHoleHeightArrow, imgTextHoleHeightDiff, m_sHeightWord)
            .Show(Eye.IsFixedCam ? 0f : cup.Y - golfer.m_sBallSourcePosition.Y);
        if (Hud?.GetGameUI<UITargetMarker>() is { IsActive: true } target) GiveWay(target.m_sTargetCursorTransform);
        m_sStem.Object.Active = m_sPlate.Object.Active && !hasFlag;
        if (m_sStem.Object.Active) PointAt(cup);
    }

    void PointAt(Vector3 cup)
    {
        Vector2 foot = UIManager.Instance!.GetUIScreenPoint(cup, Eye.MainCamera);
        m_sStem.AnchoredPosition = foot;
        m_sStem.SizeDelta = m_sStem.SizeDelta with { Y = MathF.Max(m_sPlate.AnchoredPosition.Y - m_sPlate.Size.Y / 2f - foot.Y, 0f) };
    }

    /// <summary>The aim matters more: where both would lie on each other, this one goes up.</summary>
    void GiveWay(UIRect target)
    {
        Vector2 apart = m_sPlate.AnchoredPosition - target.AnchoredPosition;
        Vector2 least = (m_sPlate.Size + target.Size) / 2f + new Vector2(Gap);
        if (MathF.Abs(apart.X) < least.X && MathF.Abs(apart.Y) < least.Y)
            m_sPlate.AnchoredPosition = m_sPlate.AnchoredPosition with { Y = target.AnchoredPosition.Y + least.Y };
    }
}
