/*
 * Moves the plate over the top of the flag in each late frame, but rewrites the distance only when
 * its rounded value changes.
 */
namespace Plumefrolic;

/// <summary>Above the flag: how far it is to the cup.</summary>
public sealed class UIHoleMarker : UIGameBase
{
    const float AboveFlag = 22f;
    const float FlagHeight = 2.4f;

    public UIRect m_Plate;
    public Q4Text m_Distance;

    int shown = -1;

    protected override void OnLateFrame()
    {
        if (Golfer is not { } golfer) return;
        CTerrain terrain = CTerrain.Instance;
        System.Numerics.Vector3 top = terrain.GetHolePos();
        // A flag scale below 1 counts as 1.
        top.Y += FlagHeight * MathF.Max(terrain.GetFlagScale(), 1f);
        m_Plate.Object.Active = WorldMarker.Place(m_Plate, top, AboveFlag);
        // When putting, the number counts tenths: 3.27 becomes 33 and is shown as 3.3.
        int distance = (int)MathF.Round(golfer.m_fHoleDistXZ * (golfer.IsPutting() ? 10f : 1f));
        if (distance == shown) return;
        shown = distance;
        string unit = CUnitManager.Instance.GetDistanceUnitString();
        m_Distance.text = golfer.IsPutting() ? $"{distance / 10f:0.0} {unit}" : $"{distance} {unit}";
    }
}
