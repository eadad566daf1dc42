/*
 * Keeps the plate above the aim in each late frame, and rebuilds a text only when its rounded
 * value differs from the one shown.
 */
namespace Plumefrolic;

/// <summary>Above the aim: how far it is, and how much higher or lower than the ball.</summary>
public sealed class UITargetMarker : UIGameBase
{
    const float AboveAim = 70f;

    public UIRect m_Plate;
    public Lettering m_Distance;
    public Q4Text m_Height;

    int shownDistance = -1;
    /// <summary>
    /// Heights can be negative, so -1 wouldn't do as the mark for nothing shown yet.
    /// </summary>
    int shownHeight = int.MinValue;

    protected override void OnLateFrame()
    {
        if (Golfer is not { } golfer) return;
        m_Plate.Object.Active = WorldMarker.Place(m_Plate, Target.PinPosition, AboveAim);
        int distance = (int)MathF.Round(CUtil.GetDistXZ(golfer.m_sBallSourcePosition, Target.PinPosition));
        // In tenths: 1.26 above the ball becomes 13, shown as 1.3.
        int height = (int)MathF.Round((Target.PinPosition.Y - golfer.m_sBallSourcePosition.Y) * 10f);
        if (distance != shownDistance) m_Distance.Content = $"{shownDistance = distance}";
        if (height != shownHeight) m_Height.text = $"{(shownHeight = height) / 10f:0.0}";
    }
}
