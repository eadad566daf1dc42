using System.Numerics;

namespace Plumefrolic;

/// <summary>Above the flag: how far it is to the cup and, for who plans the hole from above, how much higher or lower it lies.</summary>
public sealed class UIHoleMarker : UIGameBase
{
    const float AboveFlag = 22f;
    const float FlagHeight = 2.4f;
    const float Gap = 6f;

    public UIRect m_sPlate;
    public Q4IngameImageText imgTextHoleDist;
    public SceneObject m_sHeight;
    public Image m_sHoleHeightArrow;
    public Q4IngameImageText imgTextHoleHeightDiff;

    protected override void OnLateFrame()
    {
        if (Golfer is not { } golfer) return;
        CTerrain terrain = CTerrain.Instance;
        Vector3 top = terrain.GetHolePos();
        top.Y += FlagHeight * MathF.Max(terrain.GetFlagScale(), 1f);
        m_sPlate.Object.Active = WorldMarker.Place(m_sPlate, top, AboveFlag);
        float distance = CUtil.GetDistXZ(terrain.GetHolePos(), golfer.m_sBallSourcePosition);
        imgTextHoleDist.SetFloat(distance, distance < UITargetMarker.Near ? 1 : 0);
        WorldMarker.ShowHeight(m_sHeight, m_sHoleHeightArrow, imgTextHoleHeightDiff,
            CameraManager.Instance.IsFixedCam ? 0f : terrain.GetHolePos().Y - golfer.m_sBallSourcePosition.Y);
        if (Hud?.GetGameUI<UITargetMarker>() is { IsActive: true } target) GiveWay(target.m_sTargetCursorTransform);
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
